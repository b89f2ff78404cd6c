namespace Brevant;

/// <summary>How a request shows itself: the turning key with all input blocked, the key alone, or nothing.</summary>
public enum ShowConnectingOption
{
    BlockAndShow = 0,
    ShowOnly = 1,
    None = 2,
}
