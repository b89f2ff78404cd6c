namespace Quorix.Vantu.Engine;

/// <summary>Flushes the buffered messages of the client on the same object at the end of each frame.</summary>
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
