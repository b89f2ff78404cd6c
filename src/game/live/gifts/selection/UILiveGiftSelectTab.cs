/*
 * Shows one category of the gift selection as a tab and reports its click through the dispatcher
 * in `Param`. The tab is bound to that dispatcher itself, so a click on one reaches its bound
 * neighbours too: the clicked tab lights up and shows its list, the others go dark. `SetUp` must
 * come first, since the properties read `m_Param`.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

public class UILiveGiftSelectTab : Component
{
    /// <summary>Payload: the tab.</summary>
    public enum Event
    {
        OnClick = 0,
    }

    public class Param
    {
        public required IDispatcher Dispatcher;
        public required LiveShopItemCategoryInfo ShopInfo;

        /// <summary>Shows the tab's list.</summary>
        public required Action<UILiveGiftSelectTab> OnSelect;
        public required Func<bool> CheckNewItemExist;
        public required Func<float> GetScrollPosition;
    }

    Button m_TabButton;
    Text m_CategoryName;
    AtlasBundleHelper m_CategoryIcon;
    SceneObject m_ActiveRoot,
        m_ShopBackground,
        m_Badge;

    /// <summary>What takes the tab's colour: where things are sold it is another one.</summary>
    Image[] m_ActiveColorGraphics = [];
    Color NormalTabColor = new(0, .6f, 1),
        ShopTabColor = new(1, 0, .6f);

    [NonSerialized]
    Param m_Param;

    public LiveShopItemCategoryInfo Info => m_Param.ShopInfo;
    public int CategoryId => Info.LiveShopItemCategoryId;
    public LiveShopItemCategoryType CategoryType => Info.Type;
    public float ScrollPosition => m_Param.GetScrollPosition();
    /// <summary>
    /// Read from the badge, so it is as fresh as the last `CheckNewItemExist`.
    /// </summary>
    public bool ContainsNewItem => m_Badge.ActiveSelf;

    public void SetUp(Param param)
    {
        m_Param = param;
        m_CategoryName.Value = Info.Name;
        m_CategoryIcon.Load(AtlasType.LiveCommon, Info.IconPath);
        // Whatever is neither the player's items nor the book counts as a shop, also a category
        // type added later.
        var isShop = Info.Type is not (LiveShopItemCategoryType.UserItem or LiveShopItemCategoryType.Book);
        m_ShopBackground.ActiveSelf = isShop;
        foreach (var graphic in m_ActiveColorGraphics)
            graphic.Color = isShop ? ShopTabColor : NormalTabColor;
        // Each `SetUp` adds a handler, so call it once per tab.
        m_TabButton.Clicked += () => m_Param.Dispatcher.Dispatch(Event.OnClick, this);
        CheckNewItemExist();
        param.Dispatcher.Bind(this);
    }

    public void CheckNewItemExist() => m_Badge.ActiveSelf = m_Param.CheckNewItemExist();

    [EventHandler(Event.OnClick)]
    void OnSelected(UILiveGiftSelectTab tab)
    {
        // Set before the early return, because the tabs that weren't clicked must switch their
        // mark off.
        m_ActiveRoot.ActiveSelf = tab == this;
        if (tab != this)
            return;
        m_Param.OnSelect(this);
        m_Param.Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.UpdateItemBadgeFlag);
    }

    [EventHandler(UILiveGiftSelect.Event.AllClear)]
    void Destroy()
    {
        // Unbound before it is destroyed, so that the dispatcher keeps no handler of a dead tab.
        m_Param.Dispatcher.Unbind(this);
        Object.Destroy();
    }
}
