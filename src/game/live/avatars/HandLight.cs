using Quorix;

namespace Brevant.Share;

/// <summary>Lights hands; one lamp at a time.</summary>
public interface IHandLightHandler
{
    bool Register(HandLight light);
}

/// <summary>A lamp in a hand. It shines once somebody who lights hands has taken it.</summary>
public class HandLight : Component
{
    bool m_Registered;

    protected override void OnFrame()
    {
        var handler = ServiceLocator<IHandLightHandler>.Instance;
        m_Registered = handler is not null && (m_Registered || handler.Register(this));
    }
}
