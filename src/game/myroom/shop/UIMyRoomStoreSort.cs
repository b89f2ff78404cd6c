using Quorix.SimpleEvent;

namespace Brevant;

/// The storage's sorting.
public class UIMyRoomStoreSort : UIMyRoomSort<UIMyRoomStoreSort.Param>
{
    public const string AssetPath = "UI/UIMyRoomStoreSort";

    public enum Event
    {
        /// With a `Result`.
        Close = 0,
    }

    public class Param : BaseParam
    {
        public IDispatcher Dispatcher;
    }

    public class Result : BaseResult;

    protected override string[] SortConditionCaption => MyRoomConstants.StoreConditionCaption;

    public override void OnClickClose() => OriginParam.Dispatcher.Dispatch(Event.Close, Fill(new Result()));
}
