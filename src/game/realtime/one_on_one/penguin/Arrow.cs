/*
 * Turns and stretches the arrow on each Rotate event from the aiming state; Init sets its length
 * to zero, so it stays unseen until the first one.
 */
using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Penguin;

/// <summary>The arrow over the active penguin, which shows the direction and strength of the push.</summary>
public class Arrow : StagePart<PenguinSyncCharacterInfo>
{
    public enum ReceiveEvent
    {
        Rotate = 0,
    }

    public record Param(Vector3 Input);

    const float MinScaleSize = 0.2f,
        MaxScaleSize = 1;

    public void Init(IDispatcher dispathcer)
    {
        Listen(dispathcer);
        Transform.LocalScale = new Vector3(1, 1, 0);
    }

    [EventHandler(ReceiveEvent.Rotate)]
    void OnRotateUpdate(Param param)
    {
        var pull = Math.Min(param.Input.Length(), 1);
        // The half turn points the arrow away from the lever, the way the penguin will slide: a
        // lever at X 1 gives 90 + 180 = 270 degrees.
        Transform.LocalAngles = new Vector3(
            0,
            float.RadiansToDegrees(MathF.Atan2(param.Input.X, param.Input.Z)) + 180,
            0
        );
        Transform.LocalScale = new Vector3(1, 1, MinScaleSize + (MaxScaleSize - MinScaleSize) * pull);
    }
}
