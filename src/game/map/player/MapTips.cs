using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Pages that explain something when it happens for the first time.</summary>
public static class MapTips
{
    /// <summary>Returns false when nothing opens, because the player has seen the pages or there are none.</summary>
    public static bool ShowOnce(DividedTutorialFlag flag, IDispatcher dispatcher, string[]? pictures, Action onClose)
    {
        if (UserManager.I.IsEndDividedTutorial(flag))
            return false;
        TutorialDividedFlagUp.Request(new TutorialDividedFlagUpParam { Flag = flag });
        if (pictures is null)
            return false;
        dispatcher.Dispatch(
            MapUIManager.ReceiveEvent.OpenScrollDialog,
            new UIScrollDialog.Param { ImagePaths = pictures, OnOkAction = onClose }
        );
        return true;
    }
}
