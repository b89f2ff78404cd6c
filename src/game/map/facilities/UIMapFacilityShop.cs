using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// What a shop in the town has today.
public class UIMapFacilityShop : AppStackableUI<UIMapFacilityShop.Param>
{
    public const string AssetPath = "UI/UIMapFacilityShop";

    public enum Event
    {
        Close = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public string FacilityName = "",
            ClerkComment = "";
        public MapShopItem[] Items = [];
    }

    Text m_NameText;
    Text m_CommentText;
    Text m_CoinText;
    SceneObject m_Rows;
    UIMapFacilityShopItem m_Row;

    [NonSerialized]
    Param m_Param;
    readonly List<UIMapFacilityShopItem> m_Items = [];

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param = param!;
        m_Param.Dispatcher.Bind(this);
        m_NameText.Value = m_Param.FacilityName;
        m_CommentText.Value = m_Param.ClerkComment;
        foreach (var item in m_Param.Items)
        {
            var row = m_Row.Copy(m_Rows);
            row.Setup(item, m_Param.Dispatcher);
            m_Items.Add(row);
            yield return null;
        }
        Refresh();
    }

    protected override void OnDestroyed() => m_Param?.Dispatcher.Unbind(this);

    /// What can be paid changes with each purchase.
    [EventHandler(MapFacilityManager.Event.CompleteBuy)]
    void Refresh()
    {
        m_CoinText.Value = UserManager.I.GetCoinAmount().ToString("N0");
        foreach (var item in m_Items)
            item.Refresh();
    }

    public void OnClickClose() => m_Param.Dispatcher.Dispatch(Event.Close);

    public override void OnEscape(Action? onComplete)
    {
        OnClickClose();
        onComplete?.Invoke();
    }
}
