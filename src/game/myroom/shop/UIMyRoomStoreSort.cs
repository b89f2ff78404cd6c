/*
 * Gives the base's sorting the storage's captions and its own closing event.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The storage's sorting.</summary>
public class UIMyRoomStoreSort : UIMyRoomSort<UIMyRoomStoreSort.Param>
{
    public const string AssetPath = "UI/UIMyRoomStoreSort";

    public enum Event
    {
        /// <summary>With a `Result`.</summary>
        Close = 0,
    }

    public class Param : BaseParam
    {
        public IDispatcher Dispatcher;
    }

    public class Result : BaseResult;

    protected override string[] SortConditionCaption => MyRoomConstants.StoreConditionCaption;

    /// <summary>
    /// Fill notes the choices and what has changed; the listener gets the result even if nothing
    /// has.
    /// </summary>
    public override void OnClickClose() => OriginParam.Dispatcher.Dispatch(Event.Close, Fill(new Result()));
}
