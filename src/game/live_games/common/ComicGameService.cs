using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>Base of the games that begin with a comic. While all this loads, the stage is covered.</summary>
public abstract class ComicGameService<TService, TInfo, TStatus>
    : LiveGameService<TService, TInfo, TStatus>,
        IComicService
    where TService : LiveGameService<TService, TInfo, TStatus>
    where TInfo : GameServiceTrackInfo
    where TStatus : struct, Enum
{
    bool m_IsLoading;

    public override bool IsLoading => m_IsLoading;
    public abstract SoundId.SE[] ComicSe { get; }

    /// <summary>True from the game's announcement until the end of its comic.</summary>
    protected abstract bool IsPrepared { get; }
    protected virtual LiveTransition.TransitionType Cover => LiveTransition.TransitionType.PellGate;

    public void OnPlayComic() => Uncover();

    void Uncover()
    {
        if (!m_IsLoading)
            return;
        m_IsLoading = false;
        InTransition(null);
    }

    protected override void OnInitializeImpl(TInfo info)
    {
        // Behind a lesson the comic waits too: until then he sees the stage.
        if (IsPrepared && !IsLessonOpen)
        {
            m_IsLoading = true;
            OutTransition(new LiveTransition.TransitionParam(Cover, null));
        }
        base.OnInitializeImpl(info);
    }

    protected override void OnSyncImpl(TInfo info)
    {
        if (!IsPrepared)
            Uncover();
        base.OnSyncImpl(info);
    }
}
