namespace Game;

// The answer to an invitation into a party.
public enum PARTY_INVITE_RESULT : byte
{
    PIR_SUCCESS = 0,
    PIR_REFUSE = 1,
    PIR_NO_FRIEND = 2,
    PIR_OFFLINE = 3,
    PIR_PARTY_USER = 4,
    PIR_FULL = 5,
    PIR_INVALID_USER = 6,
    PIR_SERVER = 7,
    PIR_INVALID_PARTY = 8,
    PIR_UNABLE = 11,                        // the lobby is not ready yet
    PIR_UNABLE_AFK = 12,                    // no answer in time
    PIR_UNABLE_NOT_QUALIFICATION = 13,
    PIR_UNABLE_READY_TO_PLAY = 14,          // in a party already, or on the way to a match
    PIR_UNABLE_LOGIN = 15,                  // busy: with what greets him at the log-in, or with another invitation
}
