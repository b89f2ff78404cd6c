/// <summary>The camera turns to an enemy. `IsPelloma` is for battles beside a performer.</summary>
public record ShootingFocusParam(MapEnemy? Enemy, Vector3 LookPos, bool IsPelloma = false);
