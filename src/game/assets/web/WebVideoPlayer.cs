using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Plays a film of the asset server in a picture. It is fetched first, and kept on this machine.</summary>
public class WebVideoPlayer : Component
{
    SceneObject m_videoRoot;
    VideoPlayer m_videoPlayer;
    Picture m_videoRawImage;
    int m_videoWidth = 750;
    int m_videoHeight = 1334;
    RenderTexture? m_videoRenderTexture;

    public void Setup(AudioSource? audioSource)
    {
        if (audioSource is not null)
            m_videoPlayer.Sound = audioSource;
        m_videoRoot.ActiveSelf = false;
    }

    /// <summary>The player, once it can begin at once; a film that can't be had leaves the result open.</summary>
    public IFuture<VideoPlayer> Prepare(Movie movie)
    {
        m_videoRenderTexture ??= RenderTexture.Borrow(m_videoWidth, m_videoHeight);
        m_videoPlayer.Target = m_videoRenderTexture;
        m_videoRawImage.Texture = m_videoRenderTexture;
        var result = new Future<VideoPlayer>();
        ResourceManager.I.RequestWebVideo(movie, path =>
        {
            if (!m_videoPlayer.Exists())
                return;
            m_videoPlayer.Source = path;
            m_videoRoot.ActiveSelf = true;
            Run(WaitUntilReady(result));
        });
        return result;
    }

    /// <summary>Plays the film as soon as it can begin.</summary>
    public VideoPlayerContext RequestPlay(Movie movie, Action? onPlay = null)
    {
        Prepare(movie)
            .ObserveSuccess(player =>
            {
                player.Play();
                onPlay?.Invoke();
            });
        return new VideoPlayerContext(m_videoPlayer);
    }

    public void ImmidiatePlay() => m_videoPlayer.Play();

    public void RequestStop()
    {
        m_videoPlayer.Stop();
        m_videoRoot.ActiveSelf = false;
    }

    protected override void OnDestroyed()
    {
        if (m_videoPlayer.Exists())
            m_videoPlayer.Target = null;
        if (m_videoRawImage.Exists())
            m_videoRawImage.Texture = null;
        m_videoRenderTexture?.Release();
    }

    System.Collections.IEnumerator WaitUntilReady(Future<VideoPlayer> result)
    {
        yield return m_videoPlayer.Prepare();
        if (m_videoPlayer.IsReady)
            result.Success(m_videoPlayer);
    }
}

/// <summary>A film that plays.</summary>
public sealed class VideoPlayerContext(VideoPlayer player)
{
    readonly VideoPlayer m_player = player;

    public void Play() => m_player.Play();

    public void Stop() => m_player.Stop();

    public void Pause() => m_player.Pause();

    /// <summary>Resumes the film, if it is paused.</summary>
    public void Resume() => m_player.Resume();

    public void Seek(float seconds) => m_player.Time = seconds;

    public float GetLength() => (float)m_player.Length;
}
