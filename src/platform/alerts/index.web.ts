import { alertQueue } from './alertQueue';
import type { AlertButton } from './types';

const styles = `
.app-alert { box-sizing: border-box; width: min(320px, calc(100vw - 32px)); max-height: calc(100vh - 32px);
  padding: 24px 0 0; border: 0; border-radius: 16px; overflow: auto; text-align: center; overflow-wrap: anywhere;
  color: #333333; background: #ffffff; font: 15px/1.4 system-ui, sans-serif; box-shadow: 0 12px 40px #00000033; }
.app-alert::backdrop { background: #00000066; }
.app-alert h2 { margin: 0 24px 8px; font-size: 17px; font-weight: 600; }
.app-alert p { margin: 0 24px 24px; white-space: pre-line; }
.app-alert button { display: block; width: 100%; min-height: 48px; padding: 12px 24px; border: 0;
  border-top: 1px solid #e8e8e8; color: #007aff; background: none; font: inherit; font-weight: 600; cursor: pointer; }
.app-alert button:hover { background: #f8f8f8; }
.app-alert button:focus-visible { outline: 2px solid #007aff; outline-offset: -4px; border-radius: 14px; }
`;

function addStyles(): void {
  if (document.getElementById('app-alert-styles')) return;
  const element = document.createElement('style');
  element.id = 'app-alert-styles';
  element.textContent = styles;
  document.head.append(element);
}

function element(tag: string, id: string, text: string): HTMLElement {
  const made = document.createElement(tag);
  made.id = id;
  made.textContent = text;
  return made;
}

export const alerts = alertQueue(({ title, message, buttons }, closed) => {
  addStyles();
  const dialog = document.createElement('dialog');
  dialog.className = 'app-alert';
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-labelledby', 'app-alert-title');
  dialog.setAttribute('aria-describedby', 'app-alert-message');

  const press = (button: AlertButton) => {
    dialog.close();
    dialog.remove();
    closed(button);
  };

  const choices = buttons.length > 0 ? buttons : [{ text: 'OK' }];
  const cancel = choices.length === 1 ? choices[0] : choices.find(({ isCancel }) => isCancel);
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault();
    if (cancel) press(cancel);
  });

  dialog.append(
    element('h2', 'app-alert-title', title),
    element('p', 'app-alert-message', message),
    ...choices.map((choice) => {
      const button = document.createElement('button');
      button.type = 'button';
      button.textContent = choice.text;
      button.addEventListener('click', () => press(choice));
      return button;
    }),
  );
  document.body.append(dialog);
  dialog.showModal();
});
