/*
 * Wraps a single string, a list of text events or a list of sprite events, each in a type without
 * a base class.
 */
namespace Quorix.Pelloma.Media.Old;

using Brevant.Live.Old;

[OldLiveData(200000)]
public class SyncTextValueData
{
    [Key(101)]
    public string Value;
}

[OldLiveData(200011)]
public class SyncTextListData
{
    [Key(1000)]
    public List<TextEventData> TextList;
}

[OldLiveData(200013)]
public class SyncSpriteListData
{
    [Key(1000)]
    public List<SpriteEventData> SpriteList;
}
