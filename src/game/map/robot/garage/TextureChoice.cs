/*
 * Turns clicks on two buttons into ChangeTextureType events. A click changes nothing here: the
 * buttons follow only when Show is called.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Lets the player choose whether the robot shines.</summary>
public class TextureChoice : Component
{
    Button m_MatCapShiny;
    Button m_MatCapMatte;

    public void Initialize(IDispatcher dispatcher)
    {
        m_MatCapShiny.Clicked += () => Choose(TextureType.Shiny);
        m_MatCapMatte.Clicked += () => Choose(TextureType.Matte);

        void Choose(TextureType type) => dispatcher.Dispatch(MapStateMainCustom.ReceiveEvent.ChangeTextureType, type);
    }

    public void Show(TextureType type)
    {
        // The button of the finish in use is disabled, so only the other can be chosen.
        m_MatCapShiny.Interactable = type != TextureType.Shiny;
        m_MatCapMatte.Interactable = type != TextureType.Matte;
    }
}
