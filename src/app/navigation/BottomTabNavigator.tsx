import Settings from '@/v3/modules/profile/screens/Settings';

/** The signed-in area. */
export default Settings;
