it('waits', async () => { await new Promise((r) => setTimeout(r, 17_000)); });
