/** The grey at the top of a show's page, behind its cover. */
export const bandColour = '#E6E5E6';
