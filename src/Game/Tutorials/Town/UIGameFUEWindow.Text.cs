using System.Linq;

namespace Brisvale.Game;

// Where the text stands: at the place that the tutorial names, or as near as the window below leaves room.
public sealed partial class UIGameFUEWindow
{
    /// <summary>Units that she takes from the text.</summary>
    const float KeeperWidth = 106;

    /// <summary>Units by which her hat and the button to skip rise above the panel.</summary>
    const float Overhang = 38;

    /// <summary>Units between the text and what it leaves free.</summary>
    const float Gap = 6;

    UiRect? textPlace;
    (Rect Spot, Vector2 Screen) placedFor;

    public void ShowTextBox(string localizationTextKey, UiRect targetRect, bool withNextMark)
    {
        // Off and on, so that it pops up anew.
        HideTextBox();
        (textPlace, placedFor) = (targetRect, default);
        PlaceText();
        nextMark.SetActive(withNextMark);
        // She stands beside the window before a level already.
        ShowKeeper(!UIMainController.Instance.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL));
        textElement.Text = Language.Get(localizationTextKey, Constants.LOCALIZATION_SHEET_FUE);
    }

    public void HideTextBox()
    {
        textPlace = null;
        textPanel.Host.SetActive(false);
    }

    void PlaceText()
    {
        if (textPlace == null) return;
        var spot = Current.OrNull()?.Shown?.Spot;
        textPanel.Host.SetActive(spot is not { IsComing: true });
        var now = (spot is { IsReady: true } ? spot.spot.AreaIn(Transform) : default, ((UiRect)Transform).Size);
        if (now == placedFor) return;
        placedFor = now;
        textPanel.Position = textPlace.Position;
        if (spot is { IsReady: true }) textPanel.LocalPosition += new Vector3(0, WayOut(spot), 0);
    }

    /// <summary>
    /// How far the text goes up, or down below 0, to leave free what it speaks of, what comes next, titles and Play. If it can, it doesn't cover a
    /// level's goals either, and then as few of the other buttons as it can.
    /// </summary>
    float WayOut(FUESpot spot)
    {
        List<Rect> kept = [], goals = [], buttons = [];
        Add(kept, spot.spot);
        if (Current!.Next?.Spot is { } next && next.window == spot.window) Add(kept, next.FindPart());
        if (UIMainController.Instance.FindWindow(spot.window) is { } window)
        {
            List<Label> labels = [];
            List<Button> pressed = [];
            window.Host.FindAll(labels);
            window.Host.FindAll(pressed);
            foreach (var title in labels.FindAll(x => x.Transform.Parent is { Name: "ribbon" })) Add(kept, title.Transform.Parent);
            Add(goals, window.Transform.Child("panel/goals"));
            foreach (var button in pressed) Add(button.Name == "play" ? kept : buttons, button.Transform);
        }

        var (text, room) = (textPanel.AreaIn(Transform), ((UiRect)Transform).Rect);
        text.Height += Overhang;
        List<float> ways = [0];
        foreach (var area in (List<Rect>)[.. kept, .. goals, .. buttons]) ways.AddRange([area.YMax - text.Y + 1, area.Y - text.YMax - 1]);
        return ways.Where(x => text.Y + x >= room.Y && text.YMax + x <= room.YMax && Covered(kept, x) == 0)
            .OrderBy(x => Covered(goals, x)).ThenBy(x => Covered(buttons, x)).ThenBy(Math.Abs).FirstOrDefault();

        int Covered(List<Rect> areas, float way) => areas.Count(area => area.Meets(text with { Y = text.Y + way }));
    }

    void Add(List<Rect> areas, Transform? part)
    {
        if (part is not UiRect rect || !rect.Host.ActiveInScene) return;
        var area = rect.AreaIn(Transform);
        areas.Add(new Rect(area.X - Gap, area.Y - Gap, area.Width + 2 * Gap, area.Height + 2 * Gap));
    }

    void ShowKeeper(bool shown)
    {
        if (keeper.Active == shown) return;
        keeper.SetActive(shown);
        textElement.UiRect.LowerLeft += new Vector2(shown ? KeeperWidth : -KeeperWidth, 0);
    }
}
