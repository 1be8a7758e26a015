namespace Brisvale.Game;

/// <summary>A flat shadow where its object is, drawn with all others.</summary>
public sealed class CharacterShadow : Behaviour
{
    public Rgba _color = Rgba.White;

    CharactersShadowController.ParticleData _data;
    CharactersShadowController? controller;

    /// <summary>Takes its size from its object, and its colour from a picture there, which then no longer shows.</summary>
    public void SetValues()
    {
        if (Host.Get<SpriteView>() is { } picture) (_color, picture.Enabled) = (picture.Color, false);
        _data = new CharactersShadowController.ParticleData(Transform, Transform.WorldScale, _color);
    }

    protected override void OnCreate()
    {
        SetValues();
        controller = CharactersShadowController.HasInstance ? CharactersShadowController.Instance : null;
    }

    protected override void OnEnable()
    {
        if (controller != null) controller.AddParticle(_data);
    }

    protected override void OnDisable()
    {
        if (controller != null) controller.RemoveParticle(_data);
    }
}
