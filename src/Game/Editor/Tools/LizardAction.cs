namespace Brisvale.Game;

/// <summary>A hole that lizards come out of.</summary>
public sealed class LizardAction : BaseCreatorAction
{
    // Set by the template.

    /// <summary>Their colour; −1 is any.</summary>
    public int lizardId;

    public bool lizardPlus;

    public override void DoAction(CreatorSlot slot)
    {
        if (!Wants(slot.Data.lizardBirth)) slot.RemoveLizardHole();
        else if (!slot.Data.lizardBirth) slot.AddLizardHole(lizardId, lizardPlus);
    }
}
