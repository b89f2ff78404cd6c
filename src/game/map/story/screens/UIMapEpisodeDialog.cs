/*
 * Shows the present episode's picture, texts and the face of whoever waits at its goal. The caller
 * supplies the episode through a listener, and what closing and setting the destination do through
 * callbacks.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class UIMapEpisodeDialogParam : UIStacker.DefaultParam
{
    public IMapEpisodeListener EpisodeListener;
    public Action? OnClose,
        OnSetDestination;
}

/// <summary>Where the present episode leads, with a way to walk there.</summary>
public class UIMapEpisodeDialog : AppStackableUI<UIMapEpisodeDialogParam>
{
    public const string AssetPath = "UI/UIMapEpisodeDialog";
    const string LiveFace = "_Live";

    ImageBundleHelper m_ImageHelper;
    ImageBundleHelper m_CharaIconHelper;
    Text m_ActNum;
    Text m_TitleName;
    Button m_SetDestinationButton;
    Button m_CloseButton;
    Action? m_OnClose;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionMoveAlphaFade>();

    protected override IEnumerator OnOpen(UIMapEpisodeDialogParam? param)
    {
        m_OnClose = param!.OnClose;
        // The buttons are wired before the episode is looked up, so the dialog can still be closed
        // when there is none.
        m_CloseButton.Clicked += () => m_OnClose?.Invoke();
        m_SetDestinationButton.Clicked += () => param.OnSetDestination?.Invoke();
        if (param.EpisodeListener.MainEpisode is not { } episode)
            yield break;
        m_ImageHelper.Load(
            UIMapEpisodeDetail.MainEpisodeThumbPath,
            string.Format(UIMapEpisodeDetail.MainEpisodeFileNameFormat, episode.EpisodeNum)
        );
        // A character named as the destination's guide goes before the episode's own; with another
        // type of guide, its id isn't a character's, so PellomaId is used.
        var waiting =
            episode.DestinationGuideObjectType == GuideObjectType.Pelloma
                ? episode.DestinationGuideObjectId
                : episode.PellomaId;
        m_CharaIconHelper.Load(PellomaUtil.GetIconPath(waiting) + LiveFace);
        m_ActNum.Value = episode.Description;
        m_TitleName.Value = episode.Name;
    }

    /// <summary>
    /// The back key takes the same way as the close button.
    /// </summary>
    protected override void OnBackKey() => m_OnClose?.Invoke();
}
