namespace Match3Engine.Explosions;

/// <summary>A blast around a cell.</summary>
public interface IExplosionInstruction
{
    Steps Do(Slot center);
}
