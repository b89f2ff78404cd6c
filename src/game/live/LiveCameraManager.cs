/*
 * Only names the events about user input and the throw camera.
 */
namespace Brevant.Live;

public class LiveCameraManager
{
    public enum Event
    {
        DisableUserInput = 0,
        EnableThrowCamera = 1,
    }
}
