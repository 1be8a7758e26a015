namespace Brisvale.Game;

/// <summary>The sounds of the interface that templates choose from.</summary>
public enum AudioClipType
{
    /// <summary>A sound of a container of its own.</summary>
    Custom = 0,

    DefaultButton = 1,
    DefaultClick = 2,
    DefaultCloseButton = 3,
    DefaultWindowOpen = 4,
    DefaultWindowClose = 5,
    None = 6,
    TicketAdd = 7,
    CoinsAdd = 8,
    Turnplate = 9,
    Reward = 10,
    TreasureChest = 11,
    Jackpot = 12,
    BlastContest = 13,
    HuntEvent = 14,
    Shop = 15,
}
