// A package's types can pull in the DOM, Node or a newer JavaScript for the whole project, which
// would turn this check off without a word. These lines then fail, since their errors are gone.

// @ts-expect-error: only a browser has it.
document.title;
// @ts-expect-error: only Node has it.
Buffer.from('');
// @ts-expect-error: Hermes lacks it.
new Intl.ListFormat();
