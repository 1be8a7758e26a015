using Match3Engine;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class FallingTests
{
    [Fact]
    public void Chips_fall_slide_and_refill_until_every_cell_is_full()
    {
        using var board = new TestBoard("""
            ?+ ?+ ?+ ?+
            ?  ?  ?  ?
            ?  ?  ?  ?
            ?  ?  ?  ?
            """, colors: 6);
        Assert.True(board.Settle());
        Assert.Equal(16, board.CountChips());
        for (var y = 0; y < 3; y++) board.Remove(1, y);
        Assert.True(board.Settle());
        Assert.Equal(16, board.CountChips());
        Assert.Empty(board.Errors);
    }
}
