/*
 * Lists what a sheet draws or lets fingers feel, by walking the objects depth first from its root.
 * Walk hands Surroundings down as changed copies, so alpha, mask and clip reach what lies below
 * but not siblings. On the way it also links each mask to the next one outside it, a chain that
 * Clipping follows for box masks.
 */
namespace Engine;

/// <summary>What lies on a sheet from back to front: each object before those in it, and all with what the objects above do to them.</summary>
internal sealed class DrawingOrder
{
    SceneObject root = null!;

    /// <summary>Graphics, and scroll areas, which feel fingers as a whole.</summary>
    public List<Feeler> Feelers { get; } = [];

    public void Find(SceneObject root)
    {
        this.root = root;
        Feelers.Clear();
        var nothingAround = new Surroundings(1, null, null);
        if (root.Transform is Box)
            Walk(root, nothingAround);
        else if (root.Get<Text>() is { IsRunning: true } text)
            Feelers.Add(new Feeler(text, nothingAround));
    }

    void Walk(SceneObject thing, Surroundings around)
    {
        if (!thing.Active || thing.Transform is not Box)
            return;
        Mask? mask = null;
        BoxMask? boxMask = null;
        foreach (var component in thing.Components)
            switch (component)
            {
                // The root's own canvas must not stop the walk. One below that is switched off, or
                // has a sheet of its own, is left out with all its children.
                case Canvas canvas when thing != root && (!canvas.Enabled || canvas.SortsByItself):
                    return;
                case CanvasGroup { IsRunning: true } group:
                    // A group of 0.5 within 0.4 gives 0.2, or 0.5 if it ignores its parents.
                    around = around with { Alpha = group.Alpha * (group.IgnoresParents ? 1 : around.Alpha) };
                    break;
                case Mask { IsRunning: true } found:
                    mask = found;
                    break;
                case BoxMask { IsRunning: true } found:
                    boxMask = found;
                    break;
            }
        var hasGraphic = false;
        foreach (var component in thing.Components)
            if (component.IsRunning && component is Graphic or ScrollArea)
            {
                hasGraphic |= component is Graphic;
                Feelers.Add(
                    new Feeler(component, mask is { ShowsGraphic: false } ? around with { Alpha = 0 } : around)
                );
            }
        // Done after the object's own feelers are added, so masks act on the children and not on
        // their own graphic.
        if (hasGraphic && mask is not null)
        {
            mask.Outer = around.Mask;
            around = around with { Mask = mask };
        }
        if (boxMask is not null)
        {
            boxMask.Outer = around.Clip;
            around = around with { Clip = boxMask };
        }
        foreach (var child in thing.Children)
            Walk(child, around);
    }
}
