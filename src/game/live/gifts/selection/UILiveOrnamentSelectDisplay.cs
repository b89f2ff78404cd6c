/*
 * Lists the ornaments that the chosen performer can wear and passes clicks on them to an
 * `OrnamentDresser`. `Setup` must run before `Show`, since the rows carry the dispatcher and the
 * cells report their clicks through it.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Costumes or accessories for the chosen performer.</summary>
public class UILiveOrnamentSelectDisplay : GiftSelectList<OrnamentRow>
{
    [NonSerialized]
    IDispatcher m_Dispatcher;

    [NonSerialized]
    OrnamentDresser? m_Dresser;

    public OrnamentIdControl IdControl { get; private set; }
    protected override int CellCount => 24;

    public void Setup(IDispatcher dispatcher, int liveId)
    {
        m_Dispatcher = dispatcher;
        m_Dresser = new OrnamentDresser(dispatcher, liveId);
        IdControl = new OrnamentIdControl(liveId, dispatcher);
        dispatcher.Bind(this);
    }

    protected override void OnDestroyed()
    {
        // The dresser and the id control made in `Setup` belong to this list and end with it; the
        // null checks cover a list destroyed before `Setup`.
        m_Dresser?.Dispose();
        IdControl?.Dispose();
    }

    public int Show(string categoryName, IEnumerable<OrnamentData> list, int pellomaId, float scrollPosition) =>
        Show(
            [
                .. list.Where(data => data.CanWear(pellomaId))
                    .Select(data => new OrnamentRow(categoryName, data, pellomaId, m_Dispatcher)),
            ],
            scrollPosition
        );

    [EventHandler(UILiveOrnamentSelectItem.Event.OnClick)]
    void OnClickObjectItem(OrnamentRow row) => m_Dresser!.OnClick(row);
}
