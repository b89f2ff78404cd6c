using System.Collections;
using Brevant;
using Quorix.SimpleEvent;

/// <summary>Moves the robot to another place of the map while the screen is covered. Jumps run one after another. Each has a time limit, so that the screen never stays covered.</summary>
public class MapJumpController(Component owner, IDispatcher dispatcher)
{
    public enum Event
    {
        MapJump = 0,
    }

    /// <summary>The event for which the screen stays covered.</summary>
    public enum FadeInType
    {
        MapJump = 0,
        TerrainHitLandHeliport = 1,
    }

    public readonly record struct MapJumpParam(LatLng LatLng);

    /// <summary>Timeout of a jump, in seconds.</summary>
    const float LongestWait = 40;

    readonly Queue<IEnumerator> m_Waiting = [];
    bool m_IsFadeInPaused;
    FadeInType? m_Arrived;

    /// <summary>True from the moment in which a jump is asked for until the screen is clear.</summary>
    public bool IsJumping { get; private set; }

    /// <summary>Jumps at once, without covering the screen.</summary>
    public static void Execute(IDispatcher dispatcher, LatLng latLng) =>
        dispatcher.Dispatch(Event.MapJump, new MapJumpParam(latLng));

    /// <summary>`onCreate` gets the cover, `onFadeOutEnd` is called when the screen is covered, before the jump; `onFadeInStart` when it begins to clear; `onCompleteIn` when it is clear.</summary>
    public void Execute(
        LatLng latLng,
        Action? onFadeOutEnd,
        Action? onFadeInStart,
        MapTransition.Param? transitionParam,
        FadeInType fadeInType,
        Action<UISceneTransition>? onCreate,
        Action? onCompleteIn
    )
    {
        m_Waiting.Enqueue(Jump());
        if (!IsJumping)
            owner.Run(JumpAll());

        IEnumerator Jump()
        {
            var cover = transitionParam is null
                ? MapTransition.CreateTransition(null, null)
                : MapTransition.CreateTransition(transitionParam, null, null, null);
            cover.Config.OnCreate = onCreate;
            yield return cover.RequestOut();
            onFadeOutEnd?.Invoke();
            m_Arrived = null;
            Execute(dispatcher, latLng);
            var patience = LongestWait;
            while ((m_Arrived != fadeInType || m_IsFadeInPaused) && (patience -= Clock.RealDelta) > 0)
                yield return null;
            onFadeInStart?.Invoke();
            yield return cover.RequestIn();
            onCompleteIn?.Invoke();
        }
    }

    IEnumerator JumpAll()
    {
        IsJumping = true;
        dispatcher.Bind(this);
        while (m_Waiting.TryDequeue(out var jump))
            yield return jump;
        dispatcher.Unbind(this);
        IsJumping = false;
    }

    /// <summary>Keeps the screen covered until the fade-in is resumed.</summary>
    public void PauseFadeIn() => m_IsFadeInPaused = true;

    public void ResumeFadeIn() => m_IsFadeInPaused = false;

    [EventHandler(GoogleMapManager.Event.MapJump)]
    void OnMapJump() => m_Arrived = FadeInType.MapJump;

    [EventHandler(MapHeliportManager.Event.TerrainHitLandHeliport)]
    void OnCreateLandHeliport() => m_Arrived = FadeInType.TerrainHitLandHeliport;
}
