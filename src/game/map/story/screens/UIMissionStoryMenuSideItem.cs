/*
 * Draws a side episode in a list cell that is used again for other episodes. UpdateData fills the
 * cell, and for an unread episode marks it as cleared and starts PlayUnlockEffect, which calls
 * UpdateData again when it is done. The effect is loaded asynchronously, so by the time it arrives
 * the cell may be gone or show something else, and that is checked before it plays.
 */
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

/// <summary>A side episode in the album.</summary>
public class UIMissionStoryMenuSideItem : ScrollViewItemBase<SideEpisode>
{
    const string LOCK_TITLE = "？？？",
        EPISODE_NUM_FORMAT = "#{0:D3}",
        EPISODE_THUMB_PATH_FORMAT = "Textures/Mission/Episode/Thumbnail/Sub/{0}",
        EPISODE_THUMB_NAME_FORMAT = "EventAlbum_Thumb_KARI_Chara{0:D2}_{1:D2}",
        ITEM_FRAME_PATH = "Textures/Mission/Episode/Frame/List",
        UnlockEffectPath = "Map/Effect/UIEffect_Story_Unlock";
    const string ReleaseEvent = "Release",
        CompleteEvent = "OnComplete";

    /// <summary>How many pictures there are, which take turns.</summary>
    const int Pictures = 6;

    Text m_TitleText;
    Text m_NumberText;
    SceneObject m_ClearObject;

    /// <summary>Covers the picture, with the frame's colour.</summary>
    SceneObject m_LockObject;
    Image m_LockFrameImage;
    ImageBundleHelper m_ThumbnailHelper;
    ImageBundleHelper m_FrameHelper;

    [NonSerialized]
    public SideEpisode Episode;

    /// <summary>The lock that opens belongs to the episode, and goes with it when the cell shows another.</summary>
    SceneObject? m_UnlockEffect;

    /// <summary>
    /// The lock's frame takes the sprite of the normal frame, which is there only after loading.
    /// The action is set once and serves each later load of the cell.
    /// </summary>
    protected override void OnCreated() =>
        m_FrameHelper.SetOnLoadedAction(() => m_LockFrameImage.Sprite = m_FrameHelper.Image.Sprite);

    public override bool UpdateData(SideEpisode episode)
    {
        Episode = episode;
        // An effect still running for the previous episode would otherwise go on over the new one.
        m_UnlockEffect?.Destroy();
        m_TitleText.Value = episode.Status == SideEpisodeStatus.Lock ? LOCK_TITLE : episode.Name;
        m_NumberText.Value = string.Format(EPISODE_NUM_FORMAT, episode.EpisodeNum);
        m_ClearObject.ActiveSelf = episode.Status == SideEpisodeStatus.Cleared;
        m_LockObject.ActiveSelf = episode.Status == SideEpisodeStatus.Lock;
        var picture = episode.EpisodeNum % Pictures;
        m_ThumbnailHelper.Load(
            string.Format(EPISODE_THUMB_PATH_FORMAT, episode.PellomaId),
            string.Format(EPISODE_THUMB_NAME_FORMAT, episode.PellomaId, Math.Max(picture, 1))
        );
        m_FrameHelper.Load(ITEM_FRAME_PATH, $"{episode.PellomaId}");
        // The texts and marks above were set while the status was still unread, so neither the
        // clear mark nor the lock shows yet. The second UpdateData brings the clear mark.
        if (episode.Status == SideEpisodeStatus.Unread)
        {
            // Must change before the effect starts, because its end calls UpdateData again. With
            // the status still unread, the effect would start over without end.
            episode.Status = SideEpisodeStatus.Cleared;
            PlayUnlockEffect(() => UpdateData(Episode));
        }
        return false;
    }

    /// <summary>Without the effect the lock is simply gone.</summary>
    public void PlayUnlockEffect(Action? onComplete)
    {
        // Remembered for the comparison after loading, since Episode changes when the cell is
        // given another one.
        var episode = Episode;
        // Puts the lock back over the picture until the effect is loaded and can take its place.
        m_LockObject.ActiveSelf = true;
        ResourceManager
            .I.Load<SceneObject>(UnlockEffectPath)
            .AddOwner(this)
            .ManualHandling()
            .Observe(
                (template, error) =>
                {
                    // Nothing is played and onComplete is not called. The status has already
                    // changed, so the episode appears as cleared the next time a cell shows it.
                    if (!this.Exists() || Episode != episode)
                        return;
                    m_LockObject.ActiveSelf = false;
                    // A failed load ends the unlocking at once, so the cell is still drawn anew.
                    if (error is not null)
                    {
                        onComplete?.Invoke();
                        return;
                    }
                    m_UnlockEffect = template.Copy(Object);
                    m_UnlockEffect.Transform.LocalPosition -= Vector3.UnitZ;
                    // The animation reports its progress by event names: one plays the sound, the
                    // other ends the effect, and other names are ignored.
                    m_UnlockEffect
                        .Add<AnimEventReceiver>()
                        .SetTrigger(name =>
                        {
                            if (name == ReleaseEvent)
                                SoundManager.I.PlaySe(SoundId.SE.MapReleaseStory);
                            if (name != CompleteEvent)
                                return;
                            m_UnlockEffect.Destroy();
                            onComplete?.Invoke();
                        });
                }
            );
    }
}
