namespace Quorix.Vantu.Rpc;

/// <summary>How a request ended. The server may send others of its own; all but `OK` are failures.</summary>
public enum Status : short
{
    Invalid = 0,
    OK = 1,
    Error = 2,
    Timeout = 3,
    Disconnect = 4,
    Abort = 5,
}
