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
        m_Badge;

    [NonSerialized]
    Param m_Param;

    public LiveShopItemCategoryInfo Info => m_Param.ShopInfo;
    public int CategoryId => Info.LiveShopItemCategoryId;
    public LiveShopItemCategoryType CategoryType => Info.Type;
    public float ScrollPosition => m_Param.GetScrollPosition();
    public bool ContainsNewItem => m_Badge.ActiveSelf;

    public void SetUp(Param param)
    {
        m_Param = param;
        m_CategoryName.Value = Info.Name;
        m_CategoryIcon.Load(AtlasType.LiveCommon, Info.IconPath);
        m_TabButton.Clicked += () => m_Param.Dispatcher.Dispatch(Event.OnClick, this);
        CheckNewItemExist();
        param.Dispatcher.Bind(this);
    }

    public void CheckNewItemExist() => m_Badge.ActiveSelf = m_Param.CheckNewItemExist();

    [EventHandler(Event.OnClick)]
    void OnSelected(UILiveGiftSelectTab tab)
    {
        m_ActiveRoot.ActiveSelf = tab == this;
        if (tab != this)
            return;
        m_Param.OnSelect(this);
        m_Param.Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.UpdateItemBadgeFlag);
    }

    [EventHandler(UILiveGiftSelect.Event.AllClear)]
    void Destroy()
    {
        m_Param.Dispatcher.Unbind(this);
        Object.Destroy();
    }
}
