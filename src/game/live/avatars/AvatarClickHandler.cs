/*
 * Turns a click on the object into a `Touch` event with the performer's id; until `Setup` has
 * supplied a dispatcher, clicks are dropped without an error.
 */
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Tells who was touched.</summary>
public class AvatarClickHandler : Component, IPointerClick
{
    /// <summary>Payload: the performer's id.</summary>
    public enum Event
    {
        Touch = 0,
    }

    IDispatcher? m_dispatcher;
    int m_pellomaId;

    public void Setup(IDispatcher dispatcher, int pellomaId)
    {
        m_dispatcher = dispatcher;
        m_pellomaId = pellomaId;
    }

    public void OnPointerClick(Pointer pointer) => m_dispatcher?.Dispatch(Event.Touch, m_pellomaId);
}
