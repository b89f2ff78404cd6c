/*
 * Joins a video player to an audio source and lets a button mute that source, with two images
 * showing its state.
 */
namespace Brevant.Live;

/// <summary>A film over a live, with its own mute button.</summary>
public class UILiveMovie : Component
{
    public const string AssetPath = "UI/UILiveMovie";

    WebVideoPlayer m_videoPlayer;
    AudioSource m_audioSource;
    Image m_audioOnImage;
    Image m_audioOffImage;

    public WebVideoPlayer Player => m_videoPlayer;

    /// <summary>
    /// Hands the player the same audio source that the mute button switches.
    /// </summary>
    public void Setup() => m_videoPlayer.Setup(m_audioSource);

    public void OnClickMuteButton()
    {
        // Switched first, because both images read the new state: after muting, the "off" image
        // shows alone.
        m_audioSource.Muted = !m_audioSource.Muted;
        m_audioOnImage.Enabled = !m_audioSource.Muted;
        m_audioOffImage.Enabled = m_audioSource.Muted;
    }
}
