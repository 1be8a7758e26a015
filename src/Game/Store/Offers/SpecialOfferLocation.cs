namespace Brisvale.Game;

/// <summary>Where an offer shows. These are names and no bits, though a list may write one as the sum of others.</summary>
public enum SpecialOfferLocation
{
    None = 0,

    /// <summary>A badge in the town.</summary>
    Default = 1,

    /// <summary>A second badge.</summary>
    Game = 2,

    /// <summary>A badge that leads to the offer's own window, until that was opened. Lists write it as "Default, Game".</summary>
    Town = 3,

    /// <summary>Takes the place of a product of the bank.</summary>
    Bank = 4,

    /// <summary>A badge for a player without lives and boosters.</summary>
    NoLives = 8,

    /// <summary>A page of the bank.</summary>
    DefaultOrNoLives = 9,

    /// <summary>The sale, to which the badges lead. It holds in the shops as well.</summary>
    Discount = 15,

    StrongBox = 16,

    /// <summary>The packs of the shops.</summary>
    BankBoosters = 22,
}
