using Brevant.UI;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Extension methods for the panels of the live screen.</summary>
public static class LivePanels
{
    const int OrderOffset = 100;

    /// <summary>Hides the panel while the player looks for a place for the stage in his room.</summary>
    public static void FollowCalibration(this CanvasGroup group, ARCalibrationState state)
    {
        group.Interactable = group.BlocksPointers = state != ARCalibrationState.Calibrating;
        group.Alpha = group.Interactable ? 1 : 0;
    }

    /// <summary>Puts the panel before what covers the stage, or behind all other panels.</summary>
    public static void SetOrderFront(this CanvasController canvas, bool isFront)
    {
        if (isFront)
            canvas.SetSortingOrder(CanvasSortingOrder.SceneTop, OrderOffset);
        else
            canvas.SetSortingOrder(CanvasSortingOrder.Scene, -OrderOffset);
    }

    /// <summary>Offers the back key to the panel's handler, or no longer. The handler returns true if it has done something.</summary>
    internal static void HandleBackKey(this IDispatcher dispatcher, Func<bool> handler, bool isOn) =>
        dispatcher.Dispatch(
            LiveUIController.ReceiveEvent.EscapeRegist_LiveUI,
            new LiveUIController.EscapeParam { isRegist = isOn, func = handler }
        );
}
