namespace Engine;

/// <summary>At most one of its toggles is on.</summary>
public sealed class ToggleGroup : Component
{
    public bool AllowsNone { get; set; }
    public Toggle? On => Members.Find(toggle => toggle.IsOn);

    internal List<Toggle> Members { get; } = [];

    /// <summary>One that is on turns off all others.</summary>
    internal void Take(Toggle taken)
    {
        if (!Members.Contains(taken))
            Members.Add(taken);
        if (!taken.IsOn)
            return;
        foreach (var toggle in Members.ToArray())
            if (toggle != taken)
                toggle.IsOn = false;
    }
}
