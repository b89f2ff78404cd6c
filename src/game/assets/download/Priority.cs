namespace Quorix.FileDownload;

/// <summary>What is more urgent is served first.</summary>
public enum Priority
{
    High = 0,
    Normal = 1,
    Low = 2,
}
