/*
 * Declares the keys for switching a wait display and setting its text.
 */
namespace Brevant.Live;

public class UILiveWait
{
    public enum ReceiveEvent
    {
        SetActiveWait = 0,
        SetText = 1,
    }
}
