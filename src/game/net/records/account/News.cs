/*
 * Describes news, important news and help pages. All three build their body from an array of
 * NewsContent blocks, which the legal texts use too, so a change to a block type touches every one
 * of those pages.
 */
namespace Brevant.Net;

[Serializable]
[InTable("news", "Id Type Pickup OrderNo")]
public class News
{
    public int Id;
    public NewsType Type;
    public string Title;
    public bool Pickup;
    public string TopImagePath;
    public string ImagePath;
    public int Version;
    public NewsContent[] Contents;
    public bool IsVisibleBatch;
    public DateTime UpdatedAt;
    public int OrderNo;
    public string BoardText;
    public string VideoPath;
    /// <summary>
    /// Null when no play time is given.
    /// </summary>
    public int? PlayTime;
}

[Serializable]
public class ImportantNews
{
    public int Id;
    public string Title;
    public int Version;
    public NewsContent[] Contents;
    public bool IsVisibleBatch;
    public bool IsShowInUpdateInformation;
    public DateTime UpdatedAt;
    public DateTime CreatedAt;
}

/// <summary>A block of a page.</summary>
[Serializable]
[InTable("pages", "Type")]
public class NewsContent
{
    public NewsContentType Type;
    public string ImagePath;
    public string Text;

    /// <summary>What a tap does, as a link action.</summary>
    public string Action;
    public int Parameter;
    /// <summary>
    /// Null when the block points to no news; 0 would be an id.
    /// </summary>
    public int? NewsId;
}

public enum NewsContentType
{
    Header = 1,
    Text = 2,
    Image = 3,
    Button = 4,
    SubHeader = 5,
    Line = 6,
    Space = 7,
    ButtonWhite = 8,
}

/// <summary>
/// The numbers aren't in the order of declaration: Information is 101 but follows Bug, 102. Go by
/// the value, not the position.
/// </summary>
public enum NewsType
{
    Normal = 1,
    Bug = 102,
    Information = 101,
    Event = 103,
    Campaign = 104,
    Update = 105,
    Maintenance = 106,
    Warning = 107,
}

[Serializable]
[InTable("help", "Id Type Priority")]
public class Help
{
    public int Id;
    public HelpType Type;
    public int Priority;
    public string TitleImage;
    public NewsContent[] Contents;
}

public enum HelpType
{
    Content = 1,
    Redirect = 2,
    Opinion = 3,
    Message = 4,
}
