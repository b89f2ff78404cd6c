namespace LocalServers.Performers;

/// A viewer and what he has brought the performers of a live.
sealed record Fan(string UserId, string Name, string Picture, int Points);
