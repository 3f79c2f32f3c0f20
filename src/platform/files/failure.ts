import type { DownloadFailure, DownloadFailureKind } from './types';

export function downloadFailure(
  kind: DownloadFailureKind,
  details: { status?: number; cause?: unknown } = {},
): DownloadFailure {
  const { status, cause } = details;
  return Object.assign(new Error(`Download failed (${status ?? kind})`, { cause }), {
    kind,
    status,
  });
}

export const isDownloadFailure = (failure: unknown): failure is DownloadFailure =>
  failure instanceof Error && 'kind' in failure;
