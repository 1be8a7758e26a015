namespace Match3Engine.Explosions;

/// <summary>What a bomb does to the board.</summary>
public interface IExplosion
{
    Steps Do(Bomb context);

    /// <summary>Shakes the chips around; runs beside the blast.</summary>
    Steps Impulse(Bomb bomb);
}
