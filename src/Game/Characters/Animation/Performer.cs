namespace Brisvale.Game;

/// <summary>Who plays a gesture that is asked for by name: a character, or a thing.</summary>
public readonly record struct Performer(Behaviour Owner, CharacterAnimatorController? Animation, MovementController? Movement)
{
    /// <summary>The character of that name, else all things that have it.</summary>
    public static List<Performer> Find(string name)
    {
        if (GameController.FindCharacter(name) is { } character) return [new(character, character.AnimController, character.MovementController)];
        if (!GameController.HasInstance) return [];
        return GameController.Instance!.GetAnimationObjectByName(name).ConvertAll(x => new Performer(x, x.AnimController, x.MovementController));
    }
}
