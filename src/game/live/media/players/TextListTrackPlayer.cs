/*
 * Writes texts from the track's events to a part, addressed by ID. Update collects the events that
 * Seek yields for the present tick in a reused list, and sets only texts that differ from what the
 * part has.
 */
using Brevant.Live;
using Brevant.Share;

namespace Quorix.Pelloma.Media;

/// <summary>Writes on a stage object.</summary>
public sealed class TextListTrackPlayer : TrackPlayer, IInstrumentExtendPlayer
{
    readonly List<InstrumentTextEventData> m_tmpList = [];
    TrackDataReceiver<InstrumentTextEventData> m_receiver;
    InstrumentTextInformation? m_info;

    public bool Setup(IInstrumentCustomData info)
    {
        m_info = (InstrumentTextInformation)info;
        m_info.Unset();
        return true;
    }

    protected override void OnInitialize() => m_receiver = AddReceiver<InstrumentTextEventData>();

    public override void Update()
    {
        m_tmpList.Clear();
        m_receiver.Seek(Timeline.Tick, m_tmpList);
        if (!m_info.Exists())
            return;
        // Follows the list's order, so for an ID that occurs twice the later text stays.
        foreach (var text in m_tmpList.SelectMany(data => data.TextList))
            if (m_info.GetText(text.ID) != text.Text)
                m_info.Set(text.ID, text.Text);
    }
}
