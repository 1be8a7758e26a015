namespace Brisvale.Game;

/// <summary>Whole pages side by side. A drag or a notch of the wheel turns at most one of them, and the view glides to rest.</summary>
public class UIScrollRect : Behaviour
{
    public enum MovementType
    {
        /// <summary>A drag may go past the first and the last page.</summary>
        Elastic = 0,

        Clamped = 1,
    }

    // Set by the template.

    /// <summary>The strip that moves; its active children are the pages.</summary>
    public UiRect content;

    /// <summary>As wide as a page.</summary>
    public UiRect emptyPage;

    /// <summary>Those that <see cref="AddTab(Transform)"/> may fill.</summary>
    public List<UiRect> pages = [];

    public List<UIScrollRectPageDot> dots = [];
    public MovementType movementType;

    /// <summary>Seconds.</summary>
    public float dampTimeDrag = 0.1f;

    public float dampTimeDrop = 0.5f;

    /// <summary>The share of a page that a drag has to pass to turn it.</summary>
    public float magnitudeForNext = 0.1f;

    // Where the strip is heading, in canvas units from the first page.
    float delta;
    float velocity;
    float? startX;
    bool dragged;

    // A touchpad sends a notch in many small shares.
    float notches;

    /// <summary>Pages.</summary>
    public int size { get; protected set; }

    public int current { get; private set; }

    /// <summary>False while it rests.</summary>
    public bool movement { get; private set; }

    /// <summary>0 on the first page, −k on page k.</summary>
    public float floatValue { get; private set; }

    float tabWidth => emptyPage.Rect.Width;

    float Offset
    {
        get => (startX ??= content.AnchoredPosition.X) - content.AnchoredPosition.X;
        set => content.AnchoredPosition = content.AnchoredPosition with { X = (startX ??= content.AnchoredPosition.X) - value };
    }

    /// <summary>Counts the pages and turns to the first.</summary>
    public virtual void Init()
    {
        size = ActiveChildren(content);
        SetCurrent(0);
        for (var i = 0; i < dots.Count; i++) dots[i].SetActive(i < size && size > 1);
        ShowPosition();
    }

    public virtual int GetSize() => size;

    /// <summary>Glides there; a page that it doesn't have is ignored.</summary>
    public virtual void SetCurrent(int i)
    {
        if (i < 0 || i >= size) return;
        current = i;
        delta = i * tabWidth;
    }

    public virtual void SetCurrentImmediately(int i)
    {
        SetCurrent(i);
        Offset = delta;
        ShowPosition();
    }

    public virtual void NextTab() => SetCurrent(current + 1);

    public virtual void PreviousTab() => SetCurrent(current - 1);

    public virtual void SetLast(bool immediately) => Turn(size - 1, immediately);

    public virtual void SetSecondFromEnd(bool immediately) => Turn(size - 2, immediately);

    /// <summary>Onto that page, when it is a hidden one other than the first and the last two.</summary>
    public virtual void AddTab(Transform item, int pageNumber)
    {
        if (pageNumber >= 1 && pageNumber < pages.Count - 2 && !pages[pageNumber].Host.Active) Put(item, pages[pageNumber]);
    }

    /// <summary>Onto the first empty page; the last two are never taken.</summary>
    public virtual void AddTab(Transform item)
    {
        var index = pages.FindIndex(x => ActiveChildren(x) == 0);
        if (index >= 0 && index < pages.Count - 2) Put(item, pages[index]);
    }

    protected override void OnFirstFrame()
    {
        if (size == 0) Init();
    }

    protected override void OnBeginDrag(PointerEvent e) => dragged = true;

    protected override void OnDrag(PointerEvent e)
    {
        delta -= e.Delta.X / UIMainController.Instance.canvasScaler.ScaleFactor;
        if (movementType == MovementType.Clamped) delta = Math.Clamp(delta, 0, tabWidth * Math.Max(0, size - 1));
    }

    protected override void OnEndDrag(PointerEvent e)
    {
        dragged = false;
        var pulled = delta / tabWidth - current;
        var page = Math.Abs(pulled) > magnitudeForNext ? current + Math.Sign(pulled) : current;
        delta = current * tabWidth;
        SetCurrent(page);
    }

    protected override void OnWheel(PointerEvent e)
    {
        if (dragged) return;
        notches += e.Wheel;
        if (Math.Abs(notches) < 1) return;
        SetCurrent(current - Math.Sign(notches));
        notches = 0;
    }

    protected override void OnDisable()
    {
        dragged = false;
        SetCurrent(current);
    }

    protected override void OnTick()
    {
        if (!movement && Math.Abs(Offset - delta) < 0.1f) return;
        movement = Math.Abs(Offset - delta) >= 0.1f;
        Offset = movement ? Num.Damp(Offset, delta, ref velocity, dragged ? dampTimeDrag : dampTimeDrop, Clock.Delta) : delta;
        ShowPosition();
    }

    /// <summary>After every move of the strip, a glide or a jump.</summary>
    protected virtual void ShowPosition()
    {
        floatValue = -Offset / tabWidth;
        for (var i = 0; i < dots.Count; i++) dots[i].SetValue(1 - Math.Abs(i + floatValue));
    }

    static int ActiveChildren(Transform parent)
    {
        var count = 0;
        for (var i = 0; i < parent.ChildCount; i++)
            if (parent.Child(i)!.Host.Active)
                count++;
        return count;
    }

    void Turn(int page, bool immediately)
    {
        if (immediately) SetCurrentImmediately(page);
        else SetCurrent(page);
    }

    void Put(Transform item, UiRect page)
    {
        item.SetParent(page, keepWorld: false);
        item.LocalScale = Vector3.One;
        item.LocalPosition = Vector3.Zero;
        item.Host.SetActive(true);
        page.Host.SetActive(true);
        Init();
    }
}
