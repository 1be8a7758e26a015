using Brisvale.Game;

namespace Match3Engine;

/// <summary>Which booster a player is offered who keeps losing a level.</summary>
public sealed class LevelBoostersSettingsPack : DataAsset
{
    /// <summary>By series. The first entry of the first one is the default offer.</summary>
    public List<LevelBoosterSettingsList> levelBoosterSettingsList = [];

    /// <summary>None for a level without an offer.</summary>
    public LevelBoosterSettings? GetElement(string key, int level)
    {
        var entry = SelectElement(key, level);
        return entry is { byDefault: true } && levelBoosterSettingsList[0].value is [var first, ..] ? first : entry;
    }

    /// <summary>The level's own entry, also where that stands for the default.</summary>
    public LevelBoosterSettings? SelectElement(string key, int level) => GetLevels(key)?.Find(x => x.level == level);

    public List<LevelBoosterSettings>? GetLevels(string key) => levelBoosterSettingsList.Find(x => x.key == key)?.value;

    public int GetLevelsCount(string key) => GetLevels(key)?.Count ?? 0;

    public sealed class LevelBoosterSettingsList
    {
        /// <summary>"" for the main series.</summary>
        [Unique] public string key = "";

        public List<LevelBoosterSettings> value = [];
    }

    public sealed class LevelBoosterSettings
    {
        const int DefaultFails = 4;

        static readonly BoosterType[] randomBoosterTypes = [BoosterType.TwoBombs, BoosterType.Lightning, BoosterType.DynamiteAndLightning];

        public bool byDefault;
        [Unique, Names(typeof(Level))] public int level;
        public BoosterType boosterType;
        public bool randomBooster;

        /// <summary>For one price.</summary>
        [Within(1, 20)] public int boosterCount = GameController.BoostersInPack;

        /// <summary>For each price of the booster, from how many losses in a row it holds.</summary>
        [Within(1, 100, rises: true)] public List<int> failsCount = [DefaultFails];

        /// <summary>The offer comes after so many losses in a row, and again after as many more.</summary>
        public int Period => failsCount is [not 0 and var first, ..] ? first : DefaultFails;

        public BoosterType GetBoosterType() => randomBooster ? randomBoosterTypes[Rand.Int(0, randomBoosterTypes.Length)] : boosterType;

        /// <summary>Which of the booster's prices holds.</summary>
        public int GetStage(int losingStreak) => Math.Max(0, failsCount.FindLastIndex(x => x <= losingStreak));

        /// <summary>One stage more, at the end.</summary>
        public void IncreaseCapacity() => failsCount.Add(0);

        /// <summary>Does nothing for a stage that there isn't.</summary>
        public void RemoveAt(int stage)
        {
            if (stage >= 0 && stage < failsCount.Count) failsCount.RemoveAt(stage);
        }

        public void RemoveLast() => RemoveAt(failsCount.Count - 1);
    }
}
