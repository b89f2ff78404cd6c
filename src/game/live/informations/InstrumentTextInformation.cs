/*
 * Lets the live write and read the texts of a stage object by name. In a realtime game each text
 * also gets a handler that refers back to this component.
 */
using Brevant.Realtime;
using Quorix.Pelloma.Media;

namespace Brevant.Share;

/// <summary>The texts of an object, identified by their names. Unknown names are ignored.</summary>
public class InstrumentTextInformation : Component, IInstrumentCustomData, ITextApplier
{
    public List<Text> TextLists = [];

    public SyncTextListData SyncTextList { get; } = new() { TextList = [] };

    protected override void OnCreated()
    {
        if (GameSync.IsValid)
            TextLists.ForEach(text => text.Object.Add<SyncTextListHandler>().SetTextApplier(this));
    }

    public void Set(string id, string text)
    {
        if (Find(id) is not { } slot)
            return;
        slot.Value = text;
        // The font size is applied after the new text is in place, where a setter exists.
        slot.Object.Get<TextMeshFontSizeSetter>()?.Apply();
    }

    public string GetText(string id) => Find(id)?.Value ?? "";

    public void Unset() => TextLists.ForEach(text => text.Value = "");

    /// <summary>
    /// Names are compared exactly, and the first match in list order wins if two are equal.
    /// </summary>
    Text? Find(string id) => TextLists.Find(text => text.Object.Name == id);
}
