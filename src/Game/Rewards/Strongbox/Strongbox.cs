namespace Brisvale.Game;

/// <summary>A savings box: new levels drop coins into it, and once it is full it can be bought.</summary>
public static class Strongbox
{
    /// <summary>A level drops so many times the coins that it pays.</summary>
    public const int DropFactor = 3;

    public static int Coins => Progress.StrongBoxCoinCount;

    public static int Capacity => ResourceManager.GetGeneralSettings().MaxStrongBoxValue;

    public static bool IsFull => Coins >= Capacity;

    public static bool IsOpen => Progress.MaxMatch3Level >= ResourceManager.GetGeneralSettings().StrongBoxOpenLevel;

    static ProgressData Progress => StorageController.Instance!.Progress;

    /// <summary>As many as there is room for; the caller saves.</summary>
    public static void Add(int coins)
    {
        if (!IsFull) Progress.StrongBoxCoinCount = Math.Min(Capacity, Coins + coins);
    }

    /// <summary>It was bought; the purchase grants the coins, and saves.</summary>
    public static void Empty() => Progress.StrongBoxCoinCount = 0;
}
