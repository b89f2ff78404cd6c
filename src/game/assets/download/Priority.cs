namespace Quorix.FileDownload;

/// What is more urgent is served first.
public enum Priority
{
    High = 0,
    Normal = 1,
    Low = 2,
}
