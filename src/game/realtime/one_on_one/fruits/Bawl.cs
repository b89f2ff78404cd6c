using Brevant.Live.Service;
using Brevant.Realtime.OneOnOne;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.Fruits;

/// <summary>The bowl. It hangs from the stage and leans to where the fruit lies.</summary>
public class Bawl : StagePart<FruitsSyncBawlInfo>
{
    Body m_Rigidbody;

    public Body Rigidbody => m_Rigidbody;
    public bool IsStability => Fruit.IsAtRest(m_Rigidbody);

    public void Bind(IDispatcher dispatcher) => Listen(dispatcher);
}
