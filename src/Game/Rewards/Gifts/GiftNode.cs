using Brisvale.Game;

namespace Gifts;

/// <summary>One gift of a pack.</summary>
public abstract class GiftNode : Node
{
    /// <summary>Behind "Gift.", the key of its text.</summary>
    public string giftName = "";

    [Within(0, 100_000)] public int value;

    /// <summary>Its view, below "RewardBlueprints".</summary>
    [Names(typeof(UIBaseGift))] public string blueprintName = "";

    public virtual int Value => value;

    protected static GameController Game => GameController.Instance!;

    /// <summary>Grants it; the caller saves.</summary>
    public abstract void ApplyGift();

    public virtual UIBaseGift? GetBlueprint() =>
        ResourceManager.GetResource<SceneObject>(Constants.PATH_TO_UI_REWARD_BLUEPRINTS, blueprintName)?.Get<UIBaseGift>();

    /// <summary>A player whose lives are full is told so, and gets none.</summary>
    protected void GiveLives()
    {
        if (Game.IsHeartsLimitReached()) UIMainController.Instance.GetWindow(UIConstants.POPUP_LIVES_FULL)?.OpenWindow();
        else Game.AddHearts(Value);
    }
}

public interface ICurrencyGift
{
    SoftCurrencyType ValueType { get; }
}

public interface IBoosterGift
{
    BoosterType ValueType { get; }
}

public interface ILivesGift;

public interface IInfinityLivesGift;
