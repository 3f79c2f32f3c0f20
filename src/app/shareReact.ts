import React from 'react';

// React's package isn't an ES module, so Metro gives each file that imports all of it a copy of its
// own: 92 of them before the first tab, or a tenth of the start on a phone. Marked as one, it is shared.
Object.defineProperties(React, { __esModule: { value: true }, default: { value: React } });
