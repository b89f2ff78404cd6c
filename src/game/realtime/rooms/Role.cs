namespace Brevant.Vantu;

/// <summary>An owner is the room's only host. Users can play along, visitors watch.</summary>
public enum Role
{
    Owner,
    User,
    Visitor,
}

public static class RoleUtil
{
    public static string ToString(Role role) =>
        role switch
        {
            Role.Owner => "owner",
            Role.Visitor => "visitor",
            _ => "user",
        };

    public static Role ToRole(string? role) =>
        role switch
        {
            "owner" => Role.Owner,
            "visitor" => Role.Visitor,
            _ => Role.User,
        };
}
