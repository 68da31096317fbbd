namespace Game;

// How the way to the server went.
public enum eReturnCode
{
    NR_Failed = -1,
    NR_Error = 0,
    NR_Success = 1,
}
