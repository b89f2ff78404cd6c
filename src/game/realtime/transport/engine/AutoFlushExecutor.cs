namespace Quorix.Vantu.Engine;

/// Lets out at a frame's end what the client beside it has held back.
public class AutoFlushExecutor : Component
{
    EngineVantuClient m_Client;

    protected override void OnCreated() => m_Client = Object.Get<EngineVantuClient>()!;

    protected override void OnLateFrame()
    {
        if (m_Client.IsConnection)
            m_Client.BufferingFlush();
    }
}
