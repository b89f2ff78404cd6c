/*
 * Holds a UILiveChat and a UILiveGiftCutIn under one root, so that a game can shift and shrink
 * both at once. Create builds the panel, and its future succeeds only when Initialize has brought
 * up the chat and then the banners on the same dispatcher. OnCreated notes the place and scale of
 * m_Root, Translate changes them, and SetDefault puts the noted values back.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Comments and banners together, for games that move them out of the way.</summary>
public class UILiveChatAndGift : Component
{
    public const string AssetPath = "UI/UILiveChatAndGift";

    public enum TranslateType
    {
        FieldBattle = 0,
    }

    public enum ReceiveEvent
    {
        Translate = 0,
        SetDefault = 1,
        ApplySetting = 2,
    }

    /// <summary>How far comments and banners move from their place, and how large they are then.</summary>
    public record TranslateParam(Vector2 Move, Vector3 Scale);

    /// <summary>
    /// The setting is looked up on construction, so a TranslateType without an entry in
    /// TranslateMap throws KeyNotFoundException here.
    /// </summary>
    public class SettingParam(TranslateType type)
    {
        public readonly TranslateParam setting = TranslateMap[type];
    }

    static readonly Dictionary<TranslateType, TranslateParam> TranslateMap = new()
    {
        [TranslateType.FieldBattle] = new(new Vector2(0, 700), new Vector3(0.7f)),
    };

    public UILiveChat UIChat;
    public UILiveGiftCutIn UIGiftCutIn;
    Box m_Root;
    Vector2 m_DefaultPos;
    Vector3 m_DefaultScale;
    IDispatcher? m_Dispatcher;

    public static IFuture<UILiveChatAndGift> Create(
        Transform parent,
        IDispatcher dispatcher,
        int liveId,
        CutInBannerSetting? setting
    )
    {
        var created = new Future<UILiveChatAndGift>();
        UIManager
            .I.CreateUI<UILiveChatAndGift>(AssetPath, parent)
            .ObserveFail(created.Fail)
            .ObserveSuccess(panel =>
                panel.Initialize(dispatcher, liveId, setting).ObserveSuccess(_ => created.Success(panel))
            );
        return created;
    }

    protected override void OnCreated()
    {
        // Must be taken before the first Translate, or SetDefault would return to a shifted place.
        m_DefaultPos = m_Root.Anchored;
        m_DefaultScale = m_Root.LocalScale;
    }

    public IFuture<bool> Initialize(IDispatcher dispatcher, int liveId, CutInBannerSetting? setting) =>
        Future.StartCoroutine<bool>(this, future => Initialize(dispatcher, liveId, setting, future));

    IEnumerator Initialize(IDispatcher dispatcher, int liveId, CutInBannerSetting? setting, IFuture<bool> future)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        // With false the chat takes ScrollHeights, 370 high without banners, and not the lower
        // RealtimeScrollHeights.
        yield return UIChat.Initialize(dispatcher, liveId, false);
        yield return UIGiftCutIn.Initialize(dispatcher, liveId, setting);
        future.Success(true);
    }

    protected override void OnDestroyed() => Dispose();

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
        // Both children hold the dispatcher themselves and have to unbind from it on their own.
        UIChat.Dispose();
        UIGiftCutIn.Dispose();
    }

    [EventHandler(ReceiveEvent.Translate)]
    public void Translate(TranslateParam param)
    {
        // The move adds up while the scale is replaced: FieldBattle applied twice without
        // SetDefault between shifts by 1400, yet the scale stays 0.7.
        m_Root.Anchored += param.Move;
        m_Root.LocalScale = param.Scale;
    }

    [EventHandler(ReceiveEvent.ApplySetting)]
    public void ApplySetting(SettingParam param) => Translate(param.setting);

    public void ApplySetting(TranslateType type) => Translate(TranslateMap[type]);

    [EventHandler(ReceiveEvent.SetDefault)]
    public void SetDefault()
    {
        m_Root.Anchored = m_DefaultPos;
        m_Root.LocalScale = m_DefaultScale;
    }
}
