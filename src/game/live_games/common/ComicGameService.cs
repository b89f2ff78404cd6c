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
    bool m_IsCovered;

    /// <summary>The live begins with the comic.</summary>
    public override bool IsLoading => m_IsCovered && IsPrepared;
    public abstract SoundId.SE[] ComicSe { get; }

    /// <summary>True from the game's announcement until the end of its comic.</summary>
    protected abstract bool IsPrepared { get; }

    /// <summary>Whether the stage is covered until the game's screen is there. Most let who comes later see it meanwhile.</summary>
    protected virtual bool BeginsCovered => IsPrepared;
    protected virtual LiveTransition.TransitionType Cover => LiveTransition.TransitionType.PellGate;

    public void OnPlayComic() => Uncover();

    void Uncover()
    {
        if (!m_IsCovered)
            return;
        m_IsCovered = false;
        InTransition(null);
    }

    protected override void OnInitializeImpl(TInfo info)
    {
        // Behind a lesson the comic waits too: until then he sees the stage.
        if (BeginsCovered && !IsLessonOpen)
        {
            m_IsCovered = true;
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
