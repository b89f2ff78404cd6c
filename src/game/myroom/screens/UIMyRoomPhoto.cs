/*
 * Reports two choices, decide and cancel, to the dispatcher given at opening. OnOpen must run
 * first, because it stores the parameter that the click handlers use. The back key counts as
 * cancel. Nothing is closed here; the receiver of the event acts on it.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Over the room while the player looks for a picture.</summary>
public class UIMyRoomPhoto : AppStackableUI<UIMyRoomPhoto.Param>
{
    public const string AssetPath = "UI/UIMyRoomPhoto";

    public enum Event
    {
        Decide = 0,
        Cancel = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
    }

    [NonSerialized]
    Param m_param;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_param = param!;
        yield break;
    }

    public void OnClickDecide() => m_param.Dispatcher.Dispatch(Event.Decide);

    public void OnClickCancel() => m_param.Dispatcher.Dispatch(Event.Cancel);

    protected override void OnBackKey() => OnClickCancel();
}
