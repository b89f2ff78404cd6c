/*
 * Shares one text through a record in common with the object's other texts. Before a sync each
 * handler writes the shown text into its own entry, and on arrival it passes that entry's text to
 * the applier.
 */
using Brevant.Live;
using Quorix.Pelloma.Media;

namespace Brevant.Realtime;

/// <summary>Synchronises one text of an object, identified by its name.</summary>
public sealed class SyncTextListHandler : SyncTrackHandlerBase<SyncTextListData>
{
    Text? m_text;
    string m_instanceId = "";
    ITextApplier? m_textApplier;

    /// <summary>
    /// Texts under one applier need different names, equal on all devices: two of the same name
    /// would write to one entry.
    /// </summary>
    public static string GetId(SceneObject text) => text.Name;

    public void SetTextApplier(ITextApplier applier) => m_textApplier = applier;

    protected override void OnInitialize() => (m_instanceId, m_text) = (GetId(Object), Object.Get<Text>());

    protected override void OnBeforeSync()
    {
        if (m_textApplier is not { } applier || !m_text.Exists())
            return;
        var list = applier.SyncTextList.TextList;
        if (list.Find(one => one.ID == m_instanceId) is not { } entry)
            list.Add(entry = new TextEventData { ID = m_instanceId });
        entry.Text = m_text.Value;
        UpdateValue(applier.SyncTextList);
    }

    protected override void OnReceive(SyncTextListData data)
    {
        // A record without an entry for this text leaves the shown one as it is.
        if (data.TextList?.Find(one => one.ID == m_instanceId) is { } entry)
            m_textApplier?.Set(m_instanceId, entry.Text);
    }
}
