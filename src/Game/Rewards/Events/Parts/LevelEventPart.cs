using Match3Engine;

namespace Brisvale.Game;

/// <summary>The event has a series of levels. Its window opens after each of them.</summary>
public sealed class LevelEventPart : EventPart
{
    /// <summary>The series; its level is the one after the last.</summary>
    public AdditionalMatch3Data match3Data = new();

    /// <summary>Every season begins with the first level, and with its first quest if all were done.</summary>
    public bool clearOnStart;

    /// <summary>Won levels, as the window showed them last.</summary>
    public int Progress { get; set; }

    public int LevelsWon => Game.GetMatch3Level(match3Data.key, match3Data.type) - 1;

    public override void OnInit()
    {
        if (Game.GameSettings.GetMaxMatch3Level(match3Data.type, match3Data.key) == 0)
            Game.GameSettings.AddMaxMatch3Level(match3Data.type, match3Data.key, match3Data.level);
    }

    public override void StartEvent()
    {
        if (!clearOnStart) return;
        Game.GetMatch3Data(match3Data.key, match3Data.type).level = 1;
        QuestSystem.Instance?.BeginAnew(EventItem.id);
    }

    public override void UpdateEvent()
    {
        if (LevelLoadController.Match3Type == match3Data.type && LevelLoadController.LevelKey == match3Data.key) EventItem.ShowPopup();
    }

    public override void Load(EventData.SEvent record) => Progress = record.progress;

    public override void Save(EventData.SEvent record) => record.progress = Progress;
}
