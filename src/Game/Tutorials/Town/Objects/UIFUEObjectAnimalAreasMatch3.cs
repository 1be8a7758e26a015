using System.Linq;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Shows where the levels of an animal area are played.</summary>
public sealed class UIFUEObjectAnimalAreasMatch3 : UIFUEObject
{
    public string area = "";

    /// <summary>The levels of any animals are found in the same way.</summary>
    public override bool IsKnown =>
        GameController.Instance is { } game && game.Journal.GetAllJournalAnimalAreas().Any(x => game.GetMatch3Level(x.Id, Match3Type.Area) > 1);

    public void OnJournalButtonClick()
    {
        OpenJournal();
        Journal.OpenAnimalAreaTab(true);
        Journal.animalAreaContainer.OnChoiseArea(area);
        SwitchStage(1, () => Journal.animalJournal.playButtonPart.Transform);
    }

    public void OnStartMatch3ButtonClick()
    {
        Close();
        GameUI.OnStartMatch3ButtonClick(Match3Type.Area, area);
    }
}
