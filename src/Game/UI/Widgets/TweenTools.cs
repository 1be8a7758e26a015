namespace Brisvale.Game;

/// <summary>Fades a row of things in or out one after the other, such as the letters of a title.</summary>
public sealed class TweenTools : Behaviour
{
    const float FadeIn = 0.5f;
    const float FadeOut = 0.3f;

    public List<UiGroup> listCharArray = [];

    /// <summary>Seconds between the starts of two fades.</summary>
    public float dutime = 0.04f;

    Action? endCallback;
    int curIndex;
    bool isPlaying;

    /// <summary>Shows all of them at once.</summary>
    public void Show()
    {
        listCharArray.RemoveAll(static x => x == null);
        foreach (var group in listCharArray) group.Alpha = 1;
    }

    /// <summary>Calls back when the last one starts to appear. While something plays, the call is dropped.</summary>
    public void PlayGradientTweenForward(Action? callback) => Begin(0, callback, StepForward);

    /// <summary>Calls back when half of them have begun to go. While something plays, the call is dropped.</summary>
    public void PlayGradientTweenReverse(Action? callback) => Begin(1, callback, StepReverse);

    void Begin(float alpha, Action? callback, Action step)
    {
        if (isPlaying) return;
        listCharArray.RemoveAll(static x => x == null);
        foreach (var group in listCharArray) group.Alpha = alpha;
        endCallback = callback;
        curIndex = 0;
        isPlaying = true;
        step();
    }

    void StepForward()
    {
        Fade(1, FadeIn);
        if (curIndex < listCharArray.Count) InvokeHelper.Invoke(StepForward, dutime);
        else End();
    }

    void StepReverse()
    {
        Fade(0, FadeOut);
        if (curIndex < listCharArray.Count)
        {
            InvokeHelper.Invoke(StepReverse, dutime);
            if (curIndex > listCharArray.Count / 2) CallBack();
        }
        else
        {
            End();
        }
    }

    void Fade(float alpha, float seconds)
    {
        if (curIndex < listCharArray.Count && listCharArray[curIndex] is var group && group != null) Tween.Fade(group, alpha, seconds);
        curIndex++;
    }

    void End()
    {
        isPlaying = false;
        CallBack();
    }

    void CallBack()
    {
        var callback = endCallback;
        endCallback = null;
        callback?.Invoke();
    }
}
