using Brevant;
using Quorix.SimpleEvent;

/// Carries the robot to another place of the map behind a covered screen.
public class MapJumpController(IDispatcher dispatcher)
{
    public enum Event
    {
        MapJump = 0,
    }

    /// What must have come before the screen clears.
    public enum FadeInType
    {
        MapJump = 0,
        TerrainHitLandHeliport = 1,
    }

    public readonly record struct MapJumpParam(LatLng LatLng);

    /// At once, with nothing to hide it.
    public static void Execute(IDispatcher dispatcher, LatLng latLng) =>
        dispatcher.Dispatch(Event.MapJump, new MapJumpParam(latLng));

    public void Execute(
        LatLng latLng,
        Action? onFadeOutEnd,
        Action? onFadeInStart,
        MapTransition.Param? transitionParam,
        FadeInType fadeInType,
        Action? onCreate,
        Action? onCompleteIn
    )
    {
        onCreate?.Invoke();
        onFadeOutEnd?.Invoke();
        Execute(dispatcher, latLng);
        onFadeInStart?.Invoke();
        onCompleteIn?.Invoke();
    }
}
