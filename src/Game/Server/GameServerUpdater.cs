namespace Brisvale.Game;

/// <summary>Starts the state check when it is due.</summary>
public sealed class GameServerUpdater : TallowSingleton<GameServerUpdater>
{
    GameServer? _target;

    public void StartUpdater(GameServer target) => _target = target;

    protected override void OnTick()
    {
        if (_target is not null && Clock.Now > _target.NextCheckTime) _target.CheckServer();
    }
}
