using Brevant.Live;

namespace Quorix.Pelloma.Media;

/// <summary>The text, or the address of the picture, that an object shows.</summary>
[LiveData(200000)]
public class SyncTextValueData
{
    [Key(101)]
    public string Value;
}

[LiveData(200011)]
public class SyncTextListData
{
    [Key(1000)]
    public List<TextEventData> TextList;
}

[LiveData(200013)]
public class SyncSpriteListData
{
    [Key(1000)]
    public List<SpriteEventData> SpriteList;
}
