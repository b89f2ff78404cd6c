/*
 * Turns the list stored in the asset into a dictionary when it is loaded; lookups use that
 * dictionary alone, so later changes to the list don't reach them.
 */
namespace Brevant;

/// <summary>The table of texts by their ids.</summary>
public class MessageGenerateData : DataAsset
{
    public const string AssetsPath = "MessageData/MessageGeneratedData";

    [Serializable]
    public class MessageData
    {
        public string ID = "";

        /// <summary>May hold placeholders.</summary>
        public string Message = "";
    }

    public List<MessageData> MessageDatas = [];
    Dictionary<string, string> MessageDict = [];

    public bool TryGetValue(string key, out string message) => MessageDict.TryGetValue(key, out message!);

    protected override void OnLoaded()
    {
        MessageDict = [];
        // TryAdd keeps the first text of a repeated id; the later one is only logged.
        foreach (var data in MessageDatas)
            if (!MessageDict.TryAdd(data.ID, data.Message))
                CommonLog.Asset.Error("the text {0} stands twice in the table", data.ID);
    }
}
