using Engine;

namespace Desktop;

/// Shown until the game has a title.
static class Welcome
{
    public static void Show() => TemplateView.Show("UI/UIDialog");
}
