using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The pages of the yell book, or articles of the live's shop.</summary>
public class UILiveGiftSelectDisplay : GiftSelectList<UILiveGiftSelectDisplay.DisplayData>
{
    public record DisplayData(GiftData GiftData, IDispatcher Dispatcher);

    [NonSerialized]
    IDispatcher m_Dispatcher;

    protected override int CellCount => 24;

    public void SetUp(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    public int Show(List<GiftData> gifts, float scrollPosition) =>
        Show(gifts.ConvertAll(gift => new DisplayData(gift, m_Dispatcher)), scrollPosition);
}
