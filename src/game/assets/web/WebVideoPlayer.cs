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
        {
            m_videoPlayer.Sound = audioSource;
            audioSource.Group = SoundManager.I.Mixer!.GetMixerGroup(MainMixer.Group.MOVIE);
        }
        m_videoRoot.ActiveSelf = false;
    }

    /// <summary>The player, once it can begin at once. A film that can't be had leaves the result open, while the user is asked to try again; one that isn't needed fails without a word.</summary>
    public IFuture<VideoPlayer> Prepare(Movie movie, bool isNeeded = true)
    {
        m_videoRenderTexture ??= RenderTexture.Borrow(m_videoWidth, m_videoHeight);
        m_videoPlayer.Target = m_videoRenderTexture;
        m_videoRawImage.Texture = m_videoRenderTexture;
        var result = new Future<VideoPlayer>();
        Action<Exception>? onError = isNeeded ? null : result.Fail;
        ResourceManager.I.RequestWebVideo(
            movie,
            path =>
            {
                if (!m_videoPlayer.Exists())
                    return;
                m_videoPlayer.Source = path;
                Run(WaitUntilReady(result, onError));
            },
            onError
        );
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

    System.Collections.IEnumerator WaitUntilReady(Future<VideoPlayer> result, Action<Exception>? onError)
    {
        var preparing = m_videoPlayer.Prepare();
        yield return preparing;
        if (!m_videoPlayer.IsReady)
        {
            onError?.Invoke(preparing.Error!);
            yield break;
        }
        // Until then it would be black, and cover what lies behind it.
        m_videoRoot.ActiveSelf = true;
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
