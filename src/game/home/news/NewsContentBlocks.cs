/*
 * Draws the blocks of a news text: headings, paragraphs, pictures, buttons, lines and gaps.
 * `UINewsContentController` borrows a block from a `Pooler`, calls `Set` and `SetPooler`, and
 * later `Pool` to give it back. Blocks are reused, so `Set` has to overwrite what the previous
 * content left behind. `Parameter` depends on the block: an alignment for paragraphs, a height for
 * pictures and gaps.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>One block of a text of the server's.</summary>
public class NewsContentBase : Component
{
    Pooler? pooler;

    public virtual void Set(NewsContent content, int version) { }

    public void SetPooler(Pooler owner) => pooler = owner;

    public void Pool() => pooler?.Pool(Object);
}

public class UINewsContentHeader : NewsContentBase
{
    public Text text;

    public override void Set(NewsContent content, int version) => text.Value = content.Text;
}

/// <summary>A heading that breaks at no space.</summary>
public class UINewsContentSubHeader : NewsContentBase
{
    public Text text;

    public override void Set(NewsContent content, int version) => text.Value = content.Text.Replace(' ', '\u00A0');
}

/// <summary>A paragraph. Its links run link actions.</summary>
public class UINewsContentText : NewsContentBase, IPointerClick
{
    public Text text;

    public override void Set(NewsContent content, int version)
    {
        text.Value = content.Text;
        // A reused block may hold another alignment, so the default sets one too: 2 centres, 3
        // goes to the end, and 0, 1 or 7 to the start.
        text.Align = content.Parameter switch
        {
            2 => TextAlign.Middle,
            3 => TextAlign.End,
            _ => TextAlign.Start,
        };
    }

    public void OnPointerClick(Pointer pointer)
    {
        if (text.LinkAt(pointer.Position) is { } link)
            UrlUtil.DoAction(link);
    }
}

/// <summary>A picture of the web, as high as the text says. It may lead somewhere.</summary>
public class UINewsContentImage : NewsContentBase
{
    WebRawImage m_Image;
    public LayoutItem element;
    public Button button;
    NewsContent? m_Content;

    /// <summary>
    /// Hooked up here and not in `Set`, which runs again on reuse and would add a second handler.
    /// The lambda reads `m_Content` at the click, so it follows the latest content.
    /// </summary>
    protected override void OnCreated() => button.Clicked += () => UrlUtil.DoAction(m_Content!.Action, null, m_Content);

    public override void Set(NewsContent content, int version)
    {
        m_Content = content;
        element.MinimumSize = element.MinimumSize with { Y = content.Parameter };
        m_Image.RequestImage(content.ImagePath, version);
        // Without an action the picture can't be clicked, so the handler needs no check of its
        // own.
        button.Interactable = !string.IsNullOrEmpty(content.Action);
    }
}

public class UINewsContentButton : NewsContentBase
{
    public Text text;
    public Button button;
    NewsContent? m_Content;

    /// <summary>
    /// Checks the action at the click, since `Set` doesn't change whether the button can be
    /// pressed.
    /// </summary>
    protected override void OnCreated() =>
        button.Clicked += () =>
        {
            if (!string.IsNullOrEmpty(m_Content?.Action))
                UrlUtil.DoAction(m_Content.Action, null, m_Content);
        };

    public override void Set(NewsContent content, int version)
    {
        m_Content = content;
        text.Value = content.Text;
    }
}

public class UINewsContentLine : NewsContentBase;

public class UINewsContentSpace : NewsContentBase
{
    public LayoutItem element;

    public override void Set(NewsContent content, int version) =>
        element.MinimumSize = element.MinimumSize with { Y = content.Parameter };
}
