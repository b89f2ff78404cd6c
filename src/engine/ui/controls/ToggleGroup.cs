namespace Engine;

/// At most one of its toggles is on.
public sealed class ToggleGroup : Component
{
    public bool AllowsNone { get; set; }
    public Toggle? On => Members.Find(toggle => toggle.IsOn);

    internal List<Toggle> Members { get; } = [];

    /// One that is on turns off all others.
    internal void Take(Toggle taken)
    {
        if (!Members.Contains(taken))
            Members.Add(taken);
        if (!taken.IsOn)
            return;
        foreach (Toggle toggle in Members.ToArray())
            if (toggle != taken)
                toggle.IsOn = false;
    }
}
