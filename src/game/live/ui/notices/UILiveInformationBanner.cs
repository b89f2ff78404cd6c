/*
 * Slides a topic banner in and out as information events arrive. ApplyInformation writes new words
 * at once if the banner is closed; if it is open, they wait in m_info until it has slid out and
 * OnCompleteOut writes them. In, Out and Hide go through Slide, which keeps its tween in
 * m_tweener. Initialize must come before the events, since it binds the dispatcher and measures
 * the open position; Dispose undoes the binding and the AR registration.
 */
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A banner with the current topic of the live, which slides in from the left edge.</summary>
public class UILiveInformationBanner : Component, IARObserver
{
    const string TitleTypeImageAssetName = "live_title_tag_";
    const float SlideSeconds = 0.5f;

    static readonly Dictionary<LiveTitleType, string> TitleTypeMap = new()
    {
        [LiveTitleType.None] = "01_talk",
        [LiveTitleType.Talk] = "01_talk",
        [LiveTitleType.Game] = "03_game",
        [LiveTitleType.Letter] = "02_hagaki",
    };

    /// <summary>Colours of the second line.</summary>
    static readonly Dictionary<LiveTitleType, Color> TextColorMap = new()
    {
        [LiveTitleType.None] = "#ff5dbc".ToColor(),
        [LiveTitleType.Talk] = "#ff5dbc".ToColor(),
        [LiveTitleType.Game] = "#ad08d7".ToColor(),
        [LiveTitleType.Letter] = "#ff9103".ToColor(),
    };

    public enum ReceiveEvent
    {
        ShowBanner = 0,
        HideBanner = 1,
    }

    CanvasGroup m_canvasGroup;
    Image m_InformationBackGround;
    Text m_TitleText;
    Text m_SubTitleText;
    Box m_InformationObject;

    [NonSerialized]
    LiveTrackInformationBanner? m_info;

    [NonSerialized]
    AtlasSpriteSetter m_TitleSetter;
    IDispatcher? m_Dispatcher;
    Tween? m_tweener;

    /// <summary>How far outside the screen the closed banner begins: its shadow mustn't be seen.</summary>
    float m_HiddenWidth;
    /// <summary>
    /// m_isOpen holds from the start of the slide in to the end of the slide out. m_isDirty says
    /// that m_info has words not yet written, and m_willOpen whether the banner comes back with
    /// them.
    /// </summary>
    bool m_isOpen,
        m_isDirty,
        m_willOpen;

    public void Initialize(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_TitleSetter = new AtlasSpriteSetter(AtlasType.LiveInformationBanner, m_InformationBackGround);
        m_TitleSetter.PreLoad();
        // X is 0 when the banner is closed, and this value when it is open. A left offset of -40,
        // for example, gives 40, which moves the banner 40 to the right.
        m_HiddenWidth = -Box.OffsetMin.X;
        dispatcher.Dispatch(ARHandler.ReceivedEvent.Register, (IARObserver)this);
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher?.Dispatch(ARHandler.ReceivedEvent.Unregister, (IARObserver)this);
        m_Dispatcher = null;
    }

    /// <summary>An open banner goes away first, and comes back with the new words.</summary>
    [EventHandler(InformationTrack.Event.UpdateInformation)]
    void ApplyInformation(LiveTrackInformationBanner? info)
    {
        if (info is null)
        {
            // No information closes the banner; the old words stay on it while it slides out.
            Out();
            return;
        }
        m_info = info;
        if (m_isOpen)
        {
            // The words mustn't change in view, so they are marked as waiting for OnCompleteOut.
            m_isDirty = true;
            m_willOpen = info.IsAcrive;
            Out();
            return;
        }
        SetText();
        if (info.IsAcrive)
            In();
    }

    /// <summary>The banner counts as open from its first step on: words that come meanwhile, as for somebody who has just entered, send it back.</summary>
    void In()
    {
        if (m_isOpen)
            return;
        (m_isOpen, m_isDirty, m_willOpen) = (true, false, false);
        Slide(m_HiddenWidth, () => { });
    }

    void Out()
    {
        if (m_isOpen)
            Slide(0, OnCompleteOut);
    }

    void OnCompleteOut()
    {
        // Close comes first, because In returns at once while m_isOpen is set.
        Close();
        if (!m_isDirty)
            return;
        m_isDirty = false;
        SetText();
        if (m_willOpen)
            In();
    }

    void SetText()
    {
        m_TitleText.Value = m_info!.MainTitle;
        m_SubTitleText.Value = m_info.SubTitle;
        // A type without a tag keeps the last picture and colour, though the words are new. A type
        // added to TitleTypeMap needs a colour too, or the lookup below throws.
        if (!TitleTypeMap.TryGetValue(m_info.LiveType, out var tag))
            return;
        m_TitleSetter.Set(TitleTypeImageAssetName + tag);
        m_SubTitleText.Color = TextColorMap[m_info.LiveType];
    }

    /// <summary>
    /// Slides even if the banner is already closed, and tells the header when the slide has ended.
    /// </summary>
    [EventHandler(ReceiveEvent.HideBanner)]
    void Hide() => Slide(0, () =>
        {
            OnCompleteOut();
            m_Dispatcher?.Dispatch(UILiveHeader.ReceivedEvent.SetActiveInformationBanner, false);
        });

    /// <summary>Brings the banner back closed: the next words open it.</summary>
    [EventHandler(ReceiveEvent.ShowBanner)]
    void Show()
    {
        m_tweener?.Kill(complete: true);
        m_InformationObject.LocalPosition = m_InformationObject.LocalPosition with { X = 0 };
        Close();
        m_Dispatcher?.Dispatch(UILiveHeader.ReceivedEvent.SetActiveInformationBanner, true);
    }

    void Close() => m_isOpen = false;

    void Slide(float x, Action onComplete)
    {
        m_tweener?.Kill(complete: true);
        m_tweener = m_InformationObject
            .MoveTo(m_InformationObject.LocalPosition with { X = x }, SlideSeconds)
            .OnComplete(onComplete);
    }

    public void OnChangeARActive(bool active) { }

    public void OnChangeARCaliblate(ARCalibrationState state) => m_canvasGroup.FollowCalibration(state);

    public void OnChangeScale(float scale) { }
}
