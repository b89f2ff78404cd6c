namespace Quorix.Vantu;

/// <summary>Both tokens travel as JSON with these names. The keys are made for this session alone.</summary>
public class ReliableSessionToken
{
    public string session_id;
    public int player_id;
    public bool encryption;
    public string mac_key;
    public string aes_key;
    public string iv;
}

public class UnreliableSessionToken
{
    public string session_id;
    public int player_id;
}
