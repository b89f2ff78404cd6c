namespace Engine;

/// <summary>A `name=` that nothing in its own file takes: it is offered again above the place where the file is used.</summary>
internal sealed record OpenName(string Name, string Source);
