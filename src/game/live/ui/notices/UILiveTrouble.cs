/*
 * Creates a cover for the stage and shows it at once or through a transition. Create loads the
 * screen and calls Initialize, which starts loading the picture for pellomaId and then either
 * calls Show or passes it to the transition. Until Show runs, the cover is there with an alpha of
 * 0.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Covers the stage when the broadcast has broken off.</summary>
public class UILiveTrouble : Component
{
    public const string AssetPath = "UI/Common/UILiveTrouble";
    const string CharaImagePath = "LiveTroubleChara";

    CanvasGroup m_RootCavasGroup;
    ImageBundleHelper m_CharaImageHelper;

    /// <summary>`needTransition`: it appears behind a gate.</summary>
    public static IFuture<UILiveTrouble> Create(
        Transform parent,
        IDispatcher dispatcher,
        int pellomaId,
        bool needTransition
    ) =>
        UIManager
            .I.CreateUI<UILiveTrouble>(AssetPath, parent)
            .ObserveSuccess(trouble => trouble.Initialize(dispatcher, pellomaId, needTransition));

    /// <summary>
    /// Otherwise the cover would be in view before the transition calls Show.
    /// </summary>
    protected override void OnCreated() => m_RootCavasGroup.Alpha = 0;

    public void Initialize(IDispatcher dispatcher, int pellomaId, bool needTransition)
    {
        m_CharaImageHelper.Load(PellomaUtil.GetTexturePath(pellomaId, CharaImagePath));
        if (needTransition)
            dispatcher.Dispatch(
                LiveTransition.ReceivedEvent.OutIn,
                new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.PellGate, Show)
            );
        else
            Show();
    }

    void Show() => m_RootCavasGroup.Alpha = 1;
}
