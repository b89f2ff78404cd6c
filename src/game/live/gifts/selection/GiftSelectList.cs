using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>A list of the gift screen. The screen remembers for each tab how far it was scrolled.</summary>
public abstract class GiftSelectList<TRow> : Component
    where TRow : class
{
    ScrollView m_ScrollView;
    SceneObject m_ItemTemplate;

    /// <summary>The scroll position: 1 is the top, 0 the end.</summary>
    public float ScrollPosition => m_ScrollView.Place.Y;

    protected abstract int CellCount { get; }

    public void Hide() => m_ScrollView.Object.ActiveSelf = false;

    /// <summary>Returns the number of rows.</summary>
    protected int Show(IReadOnlyList<TRow> rows, float scrollPosition)
    {
        m_ScrollView.Object.ActiveSelf = true;
        m_ScrollView.Build(rows, m_ItemTemplate, CellCount, new Vector2(0, scrollPosition));
        return rows.Count;
    }
}

/// <summary>A cell of such a list. Its button waits while the screen moves.</summary>
public abstract class GiftSelectCell<TRow> : ScrollViewItemBase<TRow>
    where TRow : class
{
    protected Button m_Button;

    [NonSerialized]
    protected TRow? m_Data;

    [NonSerialized]
    protected IDispatcher? m_Dispatcher;

    protected abstract IDispatcher GetDispatcher(TRow row);
    protected abstract void Show(TRow row);
    protected abstract void OnClick(TRow row);

    protected override void OnCreated() =>
        m_Button.Clicked += () =>
        {
            if (m_Data is not null)
                OnClick(m_Data);
        };

    public override bool UpdateData(TRow row)
    {
        m_Data = row;
        if (m_Dispatcher is null)
            (m_Dispatcher = GetDispatcher(row)).Bind(this);
        Show(row);
        return false;
    }

    [EventHandler(UILiveGiftSelect.Event.ChangeInteractive)]
    protected void OnChangeInteractive(bool isInteractive) => m_Button.Interactable = isInteractive;

    [EventHandler(UILiveGiftSelect.Event.Dispose)]
    protected void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    protected override void OnDestroyed() => Dispose();

    protected static void ShowPoints(SceneObject root, Text text, int? points)
    {
        root.ActiveSelf = points > 0;
        text.Value = $"+{points}pt";
    }
}
