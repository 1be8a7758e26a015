using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>Text, veil and pointers. Their places are asked anew in every frame, since the window can change its shape.</summary>
public abstract partial class FUEAction
{
    const float VeilAlpha = 0.5f;
    const float VeilSeconds = 1;

    readonly List<AdditionalItem> additionalItems = [];

    Func<Vector3>? holeAt;
    bool showsDefaultPointer;

    public void Follow()
    {
        if (!Popup.IsWindowVisible()) return;
        var scale = FUEBaseStepData.GetScale();
        if (holeAt is not null) Lesson.mask.Place(holeAt(), scale);
        for (var i = 0; i < additionalItems.Count; i++)
            if (additionalItems[i] != null)
                PlaceItem(additionalItems[i], i, scale);

        var expected = showsDefaultPointer ? Lesson.Expected : null;
        Popup.dir.SetActive(expected is not null);
        if (expected is { } input) Popup.dir.Transform.Position = UIMainController.Instance.canvasScaler.ToWorld(input.From);
    }

    /// <summary>Text, veil and pointers of the step's data.</summary>
    /// <param name="hole">None shows no veil.</param>
    /// <param name="place">Of the hole, in the world of the windows.</param>
    /// <param name="textPlace">Which of the data's places the text takes.</param>
    protected void Show(FUEMaskProperties? hole, Func<Vector3> place, int textPlace = 0)
    {
        ShowPopup(textPlace, place());
        if (hole is not null) ShowMask(hole, place, fromOpacity: 0, fromScale: 2);
        ShowAdditionalItems();
    }

    /// <param name="textPlace">Which of the data's places the text takes.</param>
    /// <param name="subject">Where the data name no place, the text keeps away from this.</param>
    protected void ShowPopup(int textPlace, Vector3 subject)
    {
        var data = GetActionData()!;
        Popup.OpenWindow();
        Popup.closeButton.SetActive(GetActionFinishCondition() is FUEWaitUntilClickCondition);
        Popup.ShowTextBox(data.popupTextKey, textPlace < data.popupShownPositions.Count ? data.popupShownPositions[textPlace].Y > 0 : subject.Y < 0);
        showsDefaultPointer = data is not FUEWithAdditionalItemsStepData { additionalItems.Count: > 0 };
    }

    protected void ShowMask(FUEMaskProperties hole, Func<Vector3> place, float fromOpacity, float fromScale)
    {
        holeAt = place;
        Lesson.mask.Show(hole, fromOpacity * VeilAlpha, VeilAlpha, fromScale, 1, VeilSeconds);
    }

    /// <summary>One of each that the data name.</summary>
    protected virtual void ShowAdditionalItems()
    {
        if (GetActionData() is not FUEWithAdditionalItemsStepData data) return;
        foreach (var template in data.additionalItems) AddItem(template);
    }

    protected AdditionalItem AddItem(AdditionalItem template)
    {
        additionalItems.Add(template.CreateItem(Popup.root));
        return additionalItems[^1];
    }

    /// <summary>On the hole, unless the step knows better.</summary>
    protected virtual void PlaceItem(AdditionalItem item, int index, float scale) => item.Place(holeAt?.Invoke() ?? Vector3.Zero, 0, scale);

    void HideItems()
    {
        foreach (var item in additionalItems)
            if (item != null)
                item.DestroyItem();
        additionalItems.Clear();
        showsDefaultPointer = false;
    }
}
