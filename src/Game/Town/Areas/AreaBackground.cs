using Match3Engine;

namespace Brisvale.Game;

/// <summary>Puts the picture of the level's area behind the board. Levels of other series play in the newest area.</summary>
public sealed class AreaBackground : Behaviour
{
    protected override void OnCreate()
    {
        var level = LevelLoadController.Match3Type == Match3Type.Default ? LevelLoadController.CurrentLevel : GameController.Instance?.GetMatch3Level() ?? 0;
        Host.Get<SpriteView>()!.Sprite = ResourceManager.GetLevelBackground(UtilityTools.GetAreaType(level)) ?? Assets.NoPicture;
    }
}
