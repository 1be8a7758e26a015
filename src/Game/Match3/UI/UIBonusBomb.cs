using Brisvale.Game;

namespace Match3Engine;

/// <summary>The icon of a booster that was chosen before the level.</summary>
public sealed class UIBonusBomb : Behaviour
{
    // Set by the template.
    public Transform layout;

    BoosterType boosterType;

    public BoosterType BoosterType
    {
        get => boosterType;
        set
        {
            boosterType = value;
            OnBoosterTypeSet();
        }
    }

    void OnBoosterTypeSet()
    {
        if (GameController.Instance is not { } game || game.BoostersSettings.GetBoosterItem(boosterType) is not { blueprintReference.Length: > 0 } item) return;
        if (ResourceManager.GetResource<SceneObject>("UI/Match3/Boosters", item.blueprintReference) is { } icon) Clone(icon, layout);
    }
}
