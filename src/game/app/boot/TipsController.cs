using Brevant.Net;

namespace Brevant;

/// The pages of tips on a cover between two scenes.
public class TipsController : Component
{
    public void Init(List<Tip> tipsList, List<Tip>? preferredTipsList, int order) { }
    public void SetOrder(int order) { }
}
