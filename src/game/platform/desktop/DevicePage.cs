using Quorix;

namespace Brevant.DesktopPhone;

/// <summary>A page of the device that covers the game. The game gets neither touches nor the back key meanwhile.</summary>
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
