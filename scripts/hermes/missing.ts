// A package's types can pull in the DOM, Node or a newer JavaScript for the whole project, which
// would silently disable this type check. The expected errors below then disappear, and `tsc`
// fails.

// @ts-expect-error: `document` exists only in a browser.
document.title;
// @ts-expect-error: `Buffer` exists only in Node.
Buffer.from('');
// @ts-expect-error: Hermes has no `Intl.ListFormat`.
new Intl.ListFormat();
