namespace Brisvale.Game;

/// <summary>Clouds close over the screen and part again. What is written on them shows while they are closed.</summary>
public sealed class UICloudWindowAnimation : UIBaseWindowAnimation
{
    const string Enter = "could3";
    const string Exit = "could1";
    const float FadeTime = 0.12f;

    /// <summary>A text that would go before it can be read doesn't show.</summary>
    const float TextDelay = 0.25f;

    // Set by the template.
    public UiPuppet clouds;
    public UiGroup texts;

    /// <summary>How much faster than drawn: nobody likes to wait for clouds.</summary>
    public float speed = 3;

    Motion? textsAppear;
    bool isPlaying;

    public override void PlayOpenAnimation()
    {
        Play(Enter);
        PlayOpenAudio();
    }

    public override void PlayCloseAnimation()
    {
        textsAppear?.Kill();
        Tween.Fade(texts, 0, FadeTime);
        Play(Exit);
        PlayCloseAudio();
    }

    public override void UpdateAnimation() { }

    public override bool IsAnimationPlaying() => isPlaying;

    public override void HideImmediately() => isPlaying = false;

    /// <summary>Without clouds: whoever opens it so brings a picture of their own.</summary>
    public override void ShowImmediately()
    {
        clouds.Host.SetActive(false);
        texts.Alpha = 1;
    }

    public override void StopAnimation() => isPlaying = false;

    protected override void OnCreate() => clouds.Completed.Add(OnCompleted, this);

    void Play(string anim)
    {
        isPlaying = true;
        clouds.Host.SetActive(true);
        if (anim == Enter) texts.Alpha = 0;
        clouds.Speed = speed;
        clouds.Clear();
        clouds.Queue(anim);
    }

    void OnCompleted(string anim)
    {
        isPlaying = false;
        if (anim == Enter) textsAppear = Tween.Fade(texts, 1, FadeTime).After(TextDelay);
    }
}
