/*
 * Adds two switches, for what can be bought and for what is new, to the sorting of the base class.
 * They are copied from the param at opening, flipped by taps, and compared with the param again at
 * closing, so the param must stay unchanged in between.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The shop's sorting, which can also leave only what the player can buy now, or what is new.</summary>
public class UIMyRoomShopSort : UIMyRoomSort<UIMyRoomShopSort.Param>
{
    public const string AssetPath = "UI/UIMyRoomShopSort";

    public enum Event
    {
        /// <summary>With a `Result`.</summary>
        Close = 0,
    }

    public class Param : BaseParam
    {
        public IDispatcher Dispatcher;
        public bool BuyFilter,
            NewFilter;
    }

    public class Result : BaseResult
    {
        public bool BuyFilter,
            NewFilter;
    }

    SceneObject m_buyFilterOnObject;
    SceneObject m_newFilterOnObject;
    bool m_buyFilter,
        m_newFilter;

    protected override string[] SortConditionCaption => MyRoomConstants.ShopConditionCaption;

    protected override void OnInitialize()
    {
        // OnOpen of the base calls this last, so OriginParam is already set.
        m_buyFilter = OriginParam.BuyFilter;
        m_newFilter = OriginParam.NewFilter;
        ShowFilters();
    }

    public void OnClickBuyFilter()
    {
        // Only the copy flips. A second tap brings back the first value, and closing then reports
        // no change.
        m_buyFilter = !m_buyFilter;
        ShowFilters();
    }

    public void OnClickNewFilter()
    {
        m_newFilter = !m_newFilter;
        ShowFilters();
    }

    void ShowFilters()
    {
        m_buyFilterOnObject.ActiveSelf = m_buyFilter;
        m_newFilterOnObject.ActiveSelf = m_newFilter;
    }

    public override void OnClickClose()
    {
        // Fill has already set the flags for sorting and themes, so the next ones are added with
        // |=. A new sorting together with a changed BuyFilter gives 1 | 2 = 3.
        var result = Fill(new Result { BuyFilter = m_buyFilter, NewFilter = m_newFilter });
        if (m_buyFilter != OriginParam.BuyFilter)
            result.ChangeFlag |= FlagBuyFilter;
        if (m_newFilter != OriginParam.NewFilter)
            result.ChangeFlag |= FlagNewFilter;
        OriginParam.Dispatcher.Dispatch(Event.Close, result);
    }
}
