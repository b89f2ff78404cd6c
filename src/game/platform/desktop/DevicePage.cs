using Quorix;

namespace Brevant.DesktopPhone;

/// A page of the device, over everything that the game shows. The game hears neither fingers nor the back key meanwhile.
public abstract class DevicePage : Component
{
    LockHandle? m_GameLock;

    protected override void OnCreated() => m_GameLock = InputManager.I.UIBlocker.HandledLock();

    protected override void OnFrame()
    {
        if (Input.BackPressed)
            OnBackKey();
    }

    protected override void OnDestroyed() => m_GameLock?.Dispose();

    protected abstract void OnBackKey();
}
