namespace LocalServers.Performers;

/// <summary>A viewer and what he has brought the performers of a live.</summary>
sealed record Fan(string UserId, string Name, string Picture, int Points);
