using System.Collections;
using Brevant.Live;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>All yells there are, by their numbers: those that the player never met, those that he has found in part, and those that are whole.</summary>
public class UIYellBook : UIListAnimationCommon<UIYellBook.Param>
{
    public const string AssetPath = "UI/UIYellBook";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public GiftItemBook[] BookItemList = [];
        public Action OnReceiveAll;
        public Action OnClose;
    }

    Text m_ResistCount;
    UILiveGiftSelectDisplay m_ScrollRoot;
    Button m_AllReceiveButton;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_ScrollRoot.SetUp(m_Param.Dispatcher);
        Show(1);
        yield return base.OnOpen(param);
    }

    /// <summary>The list stays where it is.</summary>
    public void Refresh() => Show(m_ScrollRoot.ScrollPosition);

    void Show(float place)
    {
        var gifts = Array.ConvertAll(m_Param.BookItemList, page => new GiftData(page) { IsInBook = true }).ToList();
        m_ScrollRoot.Show(gifts, place);
        m_ResistCount.Value = $"{gifts.Count(gift => gift.IsRegistered)} / {gifts.Count}";
        m_AllReceiveButton.Interactable = gifts.Exists(gift =>
            gift.IsKnown
            && gift.UserGiftItemBook!.MissionStatuses.Any(status => status is { IsCleared: true, IsReceived: false })
        );
    }

    public void OnClickReceiveAll() => m_Param.OnReceiveAll();

    public void OnClickBack() => m_Param.OnClose();

    protected override void OnBackKey() => OnClickBack();
}
