/*
 * Lists the animal areas as rows and keeps the page of quests beside them on the chosen one.
 * UpdateContainer builds the rows; a row's OnChoise leads back to OnChoiseArea, which marks the
 * row, sets currentKey and hands the area's data to the page. currentKey outlives a rebuild and an
 * exit, so the same area can be chosen again.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>The animal areas: first those with quests, then the finished ones, then the locked ones.</summary>
public sealed class UIAnimalAreaContainer : UIContainerWithPool<UIAnimalAreaObject, JournalAnimalArea>
{
    // Set by the template.
    public UIQuestAnimalJournal animalJournal;
    public Sprite locked;
    public Sprite available_0;
    public Sprite available_1;
    public Sprite selected;

    /// <summary>Fills the room below the rows.</summary>
    public Picture? emptyPanel;

    /// <summary>The chosen area; empty for none.</summary>
    public string currentKey = "";

    static AnimalAreaController? Areas => GameController.Instance?.AnimalAreaController;

    public override string GetKey(JournalAnimalArea origin) => origin.Id;

    public void UpdateContainer()
    {
        var journal = GameController.Instance!.Journal;
        var odd = true;
        // False sorts before true, so unlocked areas lead, and among them those with open quests.
        // The sort is stable: within each group the journal's order stays.
        foreach (var area in journal.GetAllJournalAnimalAreas().OrderBy(x => !x.Unlocked).ThenBy(x => OpenQuests(x) == 0))
        {
            AddAnimalArea(area, odd, OpenQuests(area));
            odd = !odd;
        }

        // Reached with an empty key when no row was chosen in the loop, for example when all areas
        // are finished or locked.
        if (currentKey == "" && FirstOrDefault().Value is { } first) first.OnChoise();
        if (emptyPanel == null) return;
        // The loop has already flipped odd after the last row, so the panel goes on with the
        // pattern: after three rows, available_0, available_1 and available_0, it gets
        // available_1.
        if (!journal.AnyLockedAnimalArea()) emptyPanel.Sprite = Plain(odd);
        emptyPanel.Transform.ToFront();
    }

    /// <summary>Also while the list isn't shown.</summary>
    public void ClearContainer()
    {
        Foreach(DestroyInstance);
        OnlyClear();
    }

    public void AddAnimalArea(JournalAnimalArea animalArea, bool odd, int questCount)
    {
        var row = Show(animalArea);
        row.Transform.ToFront();
        row.odd = odd;
        row.parentContainer = this;
        row.panelImage.Sprite = animalArea.Unlocked ? Plain(odd) : locked;
        // Either the area chosen before, or, with none chosen, the first that has open quests.
        // Choosing it sets currentKey, which keeps later rows from being chosen too. The parent
        // and odd must be set by now, since the choice uses them.
        if (currentKey == animalArea.Id || currentKey == "" && questCount > 0) row.OnChoise();
    }

    public void OnChoiseArea(string key)
    {
        if (GetAllItems().TryGetValue(key, out var row)) OnChoiseArea(key, row);
    }

    public void OnChoiseArea(string key, UIAnimalAreaObject row)
    {
        // Done before the new row is marked, so choosing the same row twice leaves it marked.
        // Locked rows keep their own background.
        if (GetAllItems().TryGetValue(currentKey, out var before) && before.Origin.Unlocked) before.panelImage.Sprite = Plain(before.odd);
        AnimalAreaData? data = null;
        if (row.Origin.Unlocked)
        {
            row.panelImage.Sprite = selected;
            if (Areas is not { } areas || (data = areas.GetData(key)) is null) return;
            areas.activeData = data;
        }

        currentKey = key;
        // Null for a locked area, which the page shows as no area chosen. It must be set before
        // the calls below, as they read it.
        animalJournal.AnimalArea = data;
        animalJournal.Host.SetActive(true);
        animalJournal.SetActive(true);
        animalJournal.UpdateQuests();
    }

    public void OnExitFromAnimalQuestJournal()
    {
        if (Areas is { } areas) areas.activeData = null;
        animalJournal.SetActive(false);
        animalJournal.Host.SetActive(false);
        Host.SetActive(false);
    }

    public void OnReturnFromQuestJournal()
    {
        // This clears activeData but not currentKey, by which the area is chosen again below.
        OnExitFromAnimalQuestJournal();
        animalJournal.Host.SetActive(true);
        Host.SetActive(true);
        OnChoiseArea(currentKey);
    }

    static int OpenQuests(JournalAnimalArea area) => area.Unlocked ? QuestSystem.Instance?.GetAnimalAreaPack(area.Id)?.GetAvailableQuestsCount() ?? 0 : 0;

    Sprite Plain(bool odd) => odd ? available_0 : available_1;
}
